import { type Ref, useCallback, useEffect, useImperativeHandle, useRef, useState } from "react";
import type { ViewToken } from "react-native";
import { useSelector } from "react-redux";
import { CHAT_WIDGET_TYPE } from "@/library/constants/chat";
import { type StyleFactory, useStyles } from "@/library/theme";
import { ActivityIndicator } from "@/library/UI/ActivityIndicator";
import { FlatList } from "@/library/UI/FlatList";
import { useTimer } from "@/library/UI/useTimer";
import { View } from "@/library/UI/View";
import { useTalkBack } from "@/platform/invertedScroll";
import { closedByDrag } from "@/platform/keyboard";
import { setRef } from "@/platform/setRef";
import { slIsAuth } from "@/store/selectors/user";
import type { RootState } from "@/store/types";
import { useActions } from "@/store/useActions";
import { slIsLoadingMessages, slIsOpening, slMessageList, slTypingTargetChat } from "../selectors";
import type { ChatViewMessage } from "../view";
import { TypingDots } from "./input";
import { MessageRow } from "./MessageRow";
import { keepKeys, keyOf, type RowKeys } from "./rowKeys";
import { type ListHandle, UprightList } from "./UprightList";
import { useNews } from "./useNews";

export interface MessageListHandle {
  showNewest(): void;
}

const hasVideo = ({ widget }: ChatViewMessage) => widget?.type === CHAT_WIDGET_TYPE.FILE && widget.videoList.length > 0;

/** The messages of the open chat, the newest at the bottom. */
export function MessageList({ ref }: { ref?: Ref<MessageListHandle> }) {
  const styles = useStyles(createStyles);
  const { chat } = useActions();
  const messages = useSelector(slMessageList);
  const isAuth = useSelector(slIsAuth);
  const userId = useSelector(({ user }: RootState) => user.id);
  const isLoading = useSelector(slIsLoadingMessages);
  const isSettled = useIsSettled();
  const { keys, hasGrown } = useRows(messages);
  useNews(messages, userId);

  const list = useRef<ListHandle>(null);
  const { showMessage, ...searching } = useSearch(messages, list);
  useImperativeHandle(ref, () => ({ showNewest: () => list.current?.scrollToOffset({ offset: 0 }) }));

  // Videos play while they are in sight. Other messages needn't be drawn again for that.
  const [playing, setPlaying] = useState("");
  const onViewableItemsChanged = useCallback(
    ({ viewableItems }: { viewableItems: ViewToken<ChatViewMessage>[] }) =>
      setPlaying(
        viewableItems
          .map(({ item }) => item)
          .filter(hasVideo)
          .map((message) => keyOf(message))
          .join(),
      ),
    [],
  );
  const inSight = new Set(playing.split(","));

  // That one begins at its end, which has to be there.
  const isUpright = useTalkBack() && messages.length > 0;
  const List = isUpright ? UprightList<ChatViewMessage> : FlatList<ChatViewMessage>;
  return (
    <List
      inverted
      reference={(attached: ListHandle | null) => setRef(list, attached)}
      data={messages}
      keyExtractor={(message) => keyOf(message, keys)}
      initialNumToRender={15}
      maxToRenderPerBatch={2}
      updateCellsBatchingPeriod={16}
      style={styles.list}
      {...closedByDrag}
      // What comes in while older messages are read doesn't push them away.
      maintainVisibleContentPosition={NEAR_NEWEST}
      distUpload={1.1}
      onUploadNext={() => void chat.onLoadMsg()}
      onViewableItemsChanged={onViewableItemsChanged}
      {...searching}
      ListHeaderComponent={<TypingRow />}
      ListFooterComponent={<ActivityIndicator animating={isLoading} style={styles.loading} />}
      renderItem={({ item, index }) =>
        item.isHideText ? null : (
          <MessageRow
            message={item}
            previous={messages[index + 1]}
            userId={userId}
            isAuth={isAuth}
            isViewable={inSight.has(keyOf(item))}
            isAnimated={isSettled && hasGrown && !isLoading && index === 0}
            onScrollToMsg={showMessage}
          />
        )
      }
    />
  );
}

const NEAR_NEWEST = { minIndexForVisible: 0, autoscrollToTopThreshold: 64 };

/** Tells rows that are new from those that only got another message. */
function useRows(messages: readonly ChatViewMessage[]) {
  const [rows, setRows] = useState({ messages, keys: new Map() as RowKeys, hasGrown: false });
  if (rows.messages !== messages) {
    setRows({
      messages,
      keys: keepKeys(rows.keys, rows.messages, messages),
      hasGrown: messages.length > rows.messages.length,
    });
  }
  return rows;
}

const SETTLE_MS = 1000;

/** Whether the chat has stood for a moment. What comes earlier belongs to its opening, and takes its place at once. */
function useIsSettled(): boolean {
  const isOpening = useSelector(slIsOpening);
  const [isSettled, setSettled] = useState(false);
  const wasOpening = useRef(isOpening);
  const timer = useTimer();
  useEffect(() => {
    if (wasOpening.current && !isOpening) timer.start(() => setSettled(true), SETTLE_MS);
    wasOpening.current = isOpening;
  }, [isOpening, timer]);
  return isSettled;
}

const AGAIN_MS = 100;

type ShowMessage = (id: ChatViewMessage["_id"], seq?: number) => void;

/** Scrolls to a quoted message. One that is older than all that is there is loaded first. */
function useSearch(messages: readonly ChatViewMessage[], list: { readonly current: ListHandle | null }) {
  const { chat } = useActions();
  const shown = useRef(messages);
  useEffect(() => {
    shown.current = messages;
  });
  const again = useTimer();
  const [showMessage] = useState((): ShowMessage => {
    const show: ShowMessage = (id, seq) => {
      const index = shown.current.findIndex(({ _id }) => _id === id);
      if (index >= 0) list.current?.scrollToIndex({ index, viewPosition: 0 });
      // What was loaded is drawn before the next frame.
      else void chat.onLoadMsg({ seq, callback: () => requestAnimationFrame(() => show(id)) });
    };
    return show;
  });
  return {
    showMessage,
    /** Rows that were never drawn have no place yet: near them they get one. */
    onScrollToIndexFailed({ index, averageItemLength }: { index: number; averageItemLength: number }) {
      list.current?.scrollToOffset({ offset: averageItemLength * index });
      again.start(() => {
        if (index < shown.current.length) list.current?.scrollToIndex({ index, viewPosition: 0 });
      }, AGAIN_MS);
    },
  };
}

/** Has its place whether somebody types or not, so that the messages keep theirs. */
function TypingRow() {
  const styles = useStyles(createStyles);
  const isTyping = useSelector(slTypingTargetChat);
  return (
    <View late isShow={isTyping} style={styles.typing}>
      <TypingDots />
    </View>
  );
}

const createStyles = (({ simple: { indent } }) => ({
  list: { flex: 1 },
  loading: { height: indent.xxl, marginTop: indent.l },
  typing: { height: indent.xl, justifyContent: "flex-end" },
})) satisfies StyleFactory;

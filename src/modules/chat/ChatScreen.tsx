import { type Ref, useEffect, useEffectEvent, useImperativeHandle, useRef } from "react";
import { Keyboard } from "react-native";
import { useSelector } from "react-redux";
import type { EventName } from "@/library/constants/analytics";
import { BindComponent } from "@/library/screens";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import type { HeaderItem } from "@/library/UI/Header";
import { Screen } from "@/library/UI/Screen";
import { View } from "@/library/UI/View";
import type { ScreenInstance } from "@/platform/navigator/types";
import { Analytics } from "@/services/Analytics";
import { Navigation } from "@/services/Navigation";
import { slConnectSocket } from "@/store/selectors/chat";
import { slConfig } from "@/store/selectors/config";
import type { RootState } from "@/store/types";
import { useActions } from "@/store/useActions";
import { InputArea, type Sent } from "./components/input";
import { MessageList, type MessageListHandle } from "./components/MessageList";
import { OpeningFailed } from "./components/OpeningFailed";
import { slBotRun, slInfoChatForHeader, slInputInfo, slIsMissing, slOwnTargetId, slShowInput } from "./selectors";
import { CHAT_START_BOT } from "./types";

interface ChatProps {
  ref?: Ref<Partial<ScreenInstance>>;
  /** What the first message means to analytics; only for the chat with the support. */
  analytics?: { type: EventName };
}

/** The conversation in one chat. Whoever opens it loads its messages. */
function Chat({ ref, analytics }: ChatProps) {
  const styles = useStyles(createStyles);
  const { chat } = useActions();
  const inputInfo = useSelector(slInputInfo);
  const isShowInput = useSelector(slShowInput);
  const idChat = useSelector(slOwnTargetId);
  const isMissing = useSelector(slIsMissing);
  const list = useRef<MessageListHandle>(null);

  const isFirstMessage = useRef(false);
  useImperativeHandle(ref, () => ({
    componentDidAppear() {
      isFirstMessage.current = true;
    },
  }));
  useEndWithUser();
  const leave = useEffectEvent(() => void chat.onClearCurrentIdChat());
  useEffect(
    () => () => {
      // Another one may have taken its place.
      if (!Navigation.isOpen("chat")) leave();
    },
    [],
  );
  useEffect(() => {
    if (!isShowInput) Keyboard.dismiss();
  }, [isShowInput]);

  const send = (sent: Sent) => {
    void chat.onSendMessage({ ...sent, idChat });
    if (analytics && isFirstMessage.current) Analytics.customEvent(analytics.type);
    isFirstMessage.current = false;
    list.current?.showNewest();
  };

  return (
    <Screen isList header={useHeader()}>
      <View isKeyboardAdjusting style={styles.content}>
        {isMissing ? <OpeningFailed /> : <MessageList ref={list} />}
        <InputArea inputInfo={inputInfo} isShowInput={isShowInput} idChat={idChat} onSend={send} />
      </View>
    </Screen>
  );
}

/** Closes the chat when its user has signed out: nothing of it is left to show. */
function useEndWithUser() {
  const { chat } = useActions();
  const userId = useSelector(({ user }: RootState) => user.id);
  const lastId = useRef(userId);
  useEffect(() => {
    if (lastId.current !== undefined && lastId.current !== userId) void chat.onClose();
    lastId.current = userId;
  }, [chat, userId]);
}

function useHeader() {
  const styles = useStyles(createStyles);
  const { chat } = useActions();
  const { titleChat, subtitleChat, isManagerChat, imgCarChat } = useSelector(slInfoChatForHeader);
  const canRestart = useSelector(slBotRun);
  const isStarting = useSelector((state: RootState) => Boolean(state.loaded[CHAT_START_BOT]) || slConnectSocket(state));
  const { isFakeKavoId } = useSelector(slConfig).boolean;

  let rightItem: HeaderItem | undefined;
  if (canRestart && isStarting) rightItem = { loading: true };
  else if (canRestart && !isFakeKavoId) {
    rightItem = {
      icon: images.IC_RELOAD,
      iconStyle: styles.reload,
      "aria-label": "Начать заново",
      onAction: () => void chat.onRestartBot(),
    };
  } else if (!canRestart && !isManagerChat) {
    rightItem = {
      icon: imgCarChat ? { uri: imgCarChat } : images.IMG_DUMMY_CAR,
      iconStyle: styles.car,
      iconMode: "cover",
      iconColor: "transparent",
      "aria-label": "Открыть автомобиль",
      onAction: () => void chat.onOpenInfoCarInChat({ analiticsInfo: { label: "from_chat_header" } }),
    };
  }
  return {
    leftItem: { icon: images.IC_ARROW_LEFT, onAction: () => void chat.onClose() },
    centerItem: {
      text: titleChat,
      subtitle: subtitleChat,
      subtitleStyle: styles.subtitle,
      style: isManagerChat ? undefined : styles.left,
    },
    rightItem,
  };
}

const createStyles = (({ color, simple: { borderRadius } }) => ({
  content: { flex: 1 },
  left: { alignItems: "flex-start" },
  subtitle: { fontSize: 12, color: color.TEXT, opacity: 0.7 },
  reload: { width: 24, height: 24 },
  car: { width: 36, height: 36, borderRadius: borderRadius.xs },
})) satisfies StyleFactory;

export const ChatScreen = BindComponent(Chat);

declare module "@/feature/screens" {
  interface Screens {
    chat: typeof ChatScreen;
  }
}

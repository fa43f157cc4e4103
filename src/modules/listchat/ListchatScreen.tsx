import { memo, type Ref, useImperativeHandle } from "react";
import { useSelector } from "react-redux";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { CHAT_CARD_HEIGHT } from "@/library/constants/chat";
import { BindComponent } from "@/library/screens";
import { CardChat } from "@/library/UI/CardChat";
import { FlatList } from "@/library/UI/FlatList";
import { Screen } from "@/library/UI/Screen";
import { isEqualObject } from "@/library/Utils/objects";
import type { ScreenInstance } from "@/platform/navigator/types";
import { Analytics } from "@/services/Analytics";
import { slConnectSocket } from "@/store/selectors/chat";
import { slLoginType } from "@/store/selectors/user";
import type { RootState } from "@/store/types";
import { useActions } from "@/store/useActions";
import { type ChatRow, slActiveChatList } from "./selectors";
import { LISTCHAT_LOAD } from "./types";

/** All chats of the user. */
function Listchat({ ref }: { ref?: Ref<Partial<ScreenInstance>> }) {
  const { listchat } = useActions();
  const chats = useSelector(slActiveChatList);
  const isConnecting = useSelector(slConnectSocket);
  const isLoading = useSelector(({ loaded }: RootState) => Boolean(loaded[LISTCHAT_LOAD]));

  useImperativeHandle(ref, () => ({
    componentDidAppear() {
      void listchat.onLoadChatList({ isFon: true });
      void listchat.onListenAnalytics();
    },
  }));
  return (
    <Screen isList title="Чаты" header={{ rightItem: isConnecting ? { loading: true } : undefined }}>
      <FlatList
        showsVerticalScrollIndicator
        data={chats}
        initialNumToRender={10}
        getItemLayout={(_chats, index) => ({ index, length: CHAT_CARD_HEIGHT, offset: CHAT_CARD_HEIGHT * index })}
        refreshing={isLoading}
        onRefresh={() => void listchat.onLoadChatList()}
        onUploadNext={() => void listchat.onLoadNextPage()}
        renderItem={({ item, index }) => <Row chat={item} isLast={index === chats.length - 1} />}
      />
    </Screen>
  );
}

interface RowProps {
  chat: ChatRow;
  isLast: boolean;
}

/** Drawn again only when something that it shows has changed. */
const Row = memo(({ chat: { weight, ...chat }, isLast }: RowProps) => {
  const { listchat } = useActions();
  const loginType = useSelector(slLoginType);
  return (
    <CardChat
      {...chat}
      is_pinned={weight !== 0}
      isLast={isLast}
      loginType={loginType}
      onAction={({ context_type, loginType: login_type }) => {
        Analytics.customEvent(ANALYTICS_EVENT_TYPE.CHAT_PRESS, { context_type, login_type });
        void listchat.onOpenChat({ id: chat.id });
      }}
    />
  );
}, isEqualObject);

export const ListchatScreen = BindComponent(Listchat);

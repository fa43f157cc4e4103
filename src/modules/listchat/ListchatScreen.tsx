import { memo, type Ref, useImperativeHandle } from "react";
import type { ViewStyle } from "react-native";
import { useSelector } from "react-redux";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { CHAT_CARD_HEIGHT } from "@/library/constants/chat";
import { BindComponent } from "@/library/screens";
import { images } from "@/library/theme";
import { CardChat } from "@/library/UI/CardChat";
import { Notice } from "@/library/UI/Notice";
import { Screen } from "@/library/UI/Screen";
import { isEqualObject } from "@/library/Utils/objects";
import type { ScreenInstance } from "@/platform/navigator/types";
import { Analytics } from "@/services/Analytics";
import { UserList } from "@/smartComponents/UserList";
import { slConnectSocket } from "@/store/selectors/chat";
import { slLoginType } from "@/store/selectors/user";
import { useActions } from "@/store/useActions";
import { type ChatRow, slActiveChatList } from "./selectors";
import { LISTCHAT_LOAD, LISTCHAT_LOAD_FONE } from "./types";

/** All chats of the user. */
function Listchat({ ref }: { ref?: Ref<Partial<ScreenInstance>> }) {
  const { listchat } = useActions();
  const chats = useSelector(slActiveChatList);
  const isConnecting = useSelector(slConnectSocket);

  useImperativeHandle(ref, () => ({ componentDidAppear: () => void listchat.onListenAnalytics() }));
  return (
    <Screen isList title="Чаты" header={{ rightItem: isConnecting ? { loading: true } : undefined }}>
      <UserList
        requests={[LISTCHAT_LOAD, LISTCHAT_LOAD_FONE]}
        loads="shown"
        onLoad={() => listchat.onLoadChatList({ isFon: true })}
        onRefresh={() => listchat.onLoadChatList()}
        empty={
          <Notice
            image={images.IC_CHAT_BUBBLE}
            title="Нет сообщений"
            text="Напишите продавцу из объявления, и переписка появится здесь"
          />
        }
        showsVerticalScrollIndicator
        style={steady}
        data={chats}
        initialNumToRender={10}
        getItemLayout={(_chats, index) => ({ index, length: CHAT_CARD_HEIGHT, offset: CHAT_CARD_HEIGHT * index })}
        onUploadNext={() => void listchat.onLoadNextPage()}
        renderItem={({ item, index }) => <Row chat={item} isLast={index === chats.length - 1} />}
      />
    </Screen>
  );
}

/** A browser would take the reader along when news move the chat before him to the top. */
const steady: ViewStyle & Record<string, unknown> = { overflowAnchor: "none" };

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

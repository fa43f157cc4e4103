import { CHAT_WIDGET_TYPE } from "@/library/constants/chat";
import type { ChatViewMessage } from "../../view";
import { ButtonLinks } from "./ButtonLinks";
import { CarLink } from "./CarLink";
import { Files } from "./Files";
import { SignIn } from "./SignIn";

export interface WidgetProps {
  message: ChatViewMessage;
  /** The message is the user's own. */
  isCurrentUser: boolean;
  /** The message is on the screen: its videos play. */
  isViewable: boolean;
}

/** What a message shows below its text. Questions show nothing here: the input below the messages asks them. */
export function Widget({ message: { widget, isNotSend, isErrorSend }, isCurrentUser, isViewable }: WidgetProps) {
  switch (widget?.type) {
    case CHAT_WIDGET_TYPE.FILE:
      return (
        <Files
          widget={widget}
          isCurrentUser={isCurrentUser}
          isViewable={isViewable}
          // What has failed isn't on its way any more.
          isLoading={Boolean(isNotSend && !isErrorSend)}
        />
      );
    case CHAT_WIDGET_TYPE.CAR_LINK:
      return <CarLink widget={widget} isCurrentUser={isCurrentUser} />;
    case CHAT_WIDGET_TYPE.BTN_LINKS:
      return <ButtonLinks widget={widget} isCurrentUser={isCurrentUser} />;
    case CHAT_WIDGET_TYPE.KAVOID_AUTH_BUTTON:
      return <SignIn uri={widget.uri} />;
    default:
      return null;
  }
}

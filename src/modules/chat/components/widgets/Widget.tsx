import type { ChatViewMessage } from "../../view";

export interface WidgetProps {
  message: ChatViewMessage;
  /** The message is the user's own. */
  isCurrentUser: boolean;
  /** The message is on the screen: its videos play. */
  isViewable: boolean;
}

/** What a message shows below its text. */
export function Widget(_props: WidgetProps) {
  return null;
}

import type { ChatViewMessage } from "../../view";

export interface ReplyProps {
  /** The quoted message. */
  reply: ChatViewMessage;
  /** The message that quotes it is the user's own. */
  isCurrentUser: boolean;
  onScrollToMsg(id: ChatViewMessage["_id"], seq?: number): void;
}

/** The message that another one answers, in short. */
export function Reply(_props: ReplyProps) {
  return null;
}

import type { RootState } from "@/store/types";

type Story = RootState["story"]["storyList"][string];

/** Why the live channel closed. */
export interface DisconnectInfo {
  /** The client tries again on its own. */
  reconnect?: boolean;
  /** "client" when the app itself closed it, "no ping" when the server fell silent. */
  reason?: string;
}

interface ChatSocketEvents {
  connect(): void;
  disconnect(info: DisconnectInfo): void;
}

/** The chat's live channel, as far as the start of the app deals with it. */
export interface ChatSocket {
  /** Makes a client for the stored token; without a token there is none. */
  initSocketChat(): Promise<void>;
  getTurbine(): { connect(): void } | undefined;
  setOnEvent<Event extends keyof ChatSocketEvents>(event: Event, handler: ChatSocketEvents[Event]): void;
  setRefresh(handler: () => Promise<void>): void;
  setListenerError(handler: (error: object) => void): void;
}

/** What the app service asks of features that stand above it. Start-up fills it in. */
export interface AppConnections {
  socket: ChatSocket;
  /** In the order in which the stories are shown. */
  slStoryList(state: RootState): readonly Pick<Story, "id" | "viewed" | "appShowOnStartup">[];
}

import { WebsocketClient } from "./WebsocketClient";

export { insist, isAnswered } from "./failures";
export type { ChatChannel, Companion } from "./records";
export type { DisconnectInfo, Publication, SocketFailure, TurbineEvents } from "./types";

/** The chat's live channel. */
export const Socket = WebsocketClient.instance();

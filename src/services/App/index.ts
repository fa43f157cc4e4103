export { ActionsQueue, type QueueEntry } from "./ActionsQueue";
export { App, AppService } from "./AppService";
export type { AppConnections, ChatSocket, DisconnectInfo } from "./context";
export { configureStartupActions, StartupActions } from "./StartupActions";

export { ActionsQueue, type QueueEntry } from "./ActionsQueue";
export { App, AppService } from "./AppService";
export type { AppConnections, ChatSocket } from "./context";
export { configureStartupActions, isWelcomeDue, StartupActions } from "./StartupActions";

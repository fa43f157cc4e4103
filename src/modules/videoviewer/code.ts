export { videoviewerActions } from "./actions";
export { VideoviewerScreen } from "./VideoviewerScreen";

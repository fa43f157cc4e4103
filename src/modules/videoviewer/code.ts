export { VideoviewerScreen } from "./VideoviewerScreen";

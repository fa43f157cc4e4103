export { VideoView } from "./VideoView";

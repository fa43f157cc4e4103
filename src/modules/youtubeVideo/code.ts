export { YouTubeVideoScreen } from "./YouTubeVideoScreen";

export { storyActions } from "./actions";
export { StoryScreen } from "./StoryScreen";

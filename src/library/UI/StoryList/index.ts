export { StoryList, type StoryListProps } from "./StoryList";
export type { StoryTile } from "./types";

export { Story } from "./Story";
export { STORY_PORTAL_NAME, type StoryItem, type StoryRecord, type StoryTarget } from "./StoryBlock";

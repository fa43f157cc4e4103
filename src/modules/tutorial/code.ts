export { tutorialActions } from "./actions";
export { TutorialScreen } from "./TutorialScreen";

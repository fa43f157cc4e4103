export { AdsubmissionScreen } from "./AdsubmissionScreen";
export { adsubmissionActions } from "./actions";

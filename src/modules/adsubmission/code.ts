export { adsubmissionActions } from "./actions";

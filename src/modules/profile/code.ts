export { profileActions } from "./actions";

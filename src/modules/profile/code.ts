export { profileActions } from "./actions";
export { ProfileScreen } from "./ProfileScreen";

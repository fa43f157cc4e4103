export { pollsActions } from "./actions";
export { PollsScreen } from "./PollsScreen";
export { PollsSuccessModal } from "./PollsSuccessModal";

export { PollsScreen, PollsSuccessModal } from "./container";
export * from "./types";

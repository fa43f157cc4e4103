export { chatActions } from "./actions";

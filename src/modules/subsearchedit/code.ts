export { subsearcheditActions } from "./actions";

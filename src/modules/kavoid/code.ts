export { kavoidActions } from "./actions";

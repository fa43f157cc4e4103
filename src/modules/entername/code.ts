export { enternameActions } from "./actions";

export { reportsActions } from "./actions";
export { ReportsScreen } from "./ReportsScreen";

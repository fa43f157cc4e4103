export { reportActions } from "./actions";
export { ReportScreen } from "./ReportScreen";

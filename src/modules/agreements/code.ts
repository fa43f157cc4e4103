export { AgreementsScreen } from "./AgreementsScreen";
export { agreementsActions } from "./actions";

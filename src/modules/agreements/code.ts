export { AgreementsScreen } from "./AgreementsScreen";

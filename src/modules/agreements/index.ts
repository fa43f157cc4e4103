export { AgreementsScreen } from "./container";
export * from "./types";

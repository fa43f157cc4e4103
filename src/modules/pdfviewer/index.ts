export { PdfviewerScreen } from "./container";
export * from "./types";

export { PdfviewerScreen } from "./PdfviewerScreen";

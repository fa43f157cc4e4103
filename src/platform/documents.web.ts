export { appendText, openPart } from "./browser/documents";

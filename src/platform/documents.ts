export { appendText, openPart } from "./phone/documents";

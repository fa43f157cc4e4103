export { ignoreClick } from "./browser/ignoreClick";

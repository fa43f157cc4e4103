export { dragByMouse } from "./browser/dragByMouse";
export { ignoreClick } from "./browser/ignoreClick";

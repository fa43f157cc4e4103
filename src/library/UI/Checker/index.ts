export { Checker, type CheckerHandle, type CheckerProps } from "./Checker";

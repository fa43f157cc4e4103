export { MultiStateChecker, type MultiStateCheckerProps } from "./MultiStateChecker";
export { type CheckState, StateBox } from "./StateBox";

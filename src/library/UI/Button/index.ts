export { Button, type ButtonProps } from "./Button";
export { useNameCheck } from "./names";

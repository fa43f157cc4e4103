export { FloatingElement, type FloatingElementProps } from "./FloatingElement";

export { InputArea, type Sent } from "./InputArea";
export { TypingDots } from "./TypingDots";

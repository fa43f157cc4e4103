export { InputArea, type InputAreaProps, type Sent } from "./InputArea";
export { TypingDots } from "./TypingDots";

export { ErrorBubble } from "./ErrorBubble";

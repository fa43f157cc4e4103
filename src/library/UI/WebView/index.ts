export { WebView, type WebViewHandle } from "./WebView";

export const WEBVIEW_CLOSE = "Webview/WEBVIEW_CLOSE";
export const WEBVIEW_PAYMENT_OK = "Webview/WEBVIEW_PAYMENT_OK";

declare module "@/store/payloads" {
  interface Payloads {
    [WEBVIEW_CLOSE]: undefined;
    [WEBVIEW_PAYMENT_OK]: undefined;
  }
}

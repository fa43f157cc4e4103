export const WEBVIEW_CLOSE = "Webview/WEBVIEW_CLOSE";
export const WEBVIEW_PAYMENT_OK = "Webview/WEBVIEW_PAYMENT_OK";

import { WebView } from "react-native-webview";
import type { PageProps } from "./pageTypes";

/** A web page inside the app. It shares the app's cookies. */
export function PageView({ reference, ...rest }: PageProps) {
  return <WebView sharedCookiesEnabled thirdPartyCookiesEnabled {...rest} ref={reference} />;
}

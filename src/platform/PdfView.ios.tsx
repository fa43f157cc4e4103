import { WebView } from "react-native-webview";
import { links } from "./links";
import type { PdfProps } from "./PdfView";
import { webViewTexts } from "./webViewTexts";

export type { PdfProps } from "./PdfView";

/** The web view of iOS shows a PDF itself. */
export function PdfView({ onError, ...rest }: PdfProps & { scrollEnabled?: boolean }) {
  return (
    <WebView
      {...webViewTexts}
      {...rest}
      javaScriptEnabled={false}
      originWhitelist={["*"]}
      onError={({ nativeEvent }) => onError?.(nativeEvent.description)}
      onShouldStartLoadWithRequest={({ url, navigationType }) => {
        if (navigationType === "other") return true;
        // A link in the document. Only a page that stands in its place has forms: it gets nothing.
        if (navigationType === "click") links.open(url).catch(() => undefined);
        return false;
      }}
    />
  );
}

/** The first page alone, to look at. */
export const PdfPage = (props: PdfProps) => <PdfView {...props} scrollEnabled={false} />;

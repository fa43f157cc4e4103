import { type Ref, useImperativeHandle, useRef } from "react";
import { type WebPageHandle, type WebPageProps, WebPageView } from "@/platform/WebPageView";
import { Platform } from "@/services/Platform";

interface WebViewHandle {
  web: WebPageHandle | null;
}

/** The in-app browser. Production builds load only https pages. */
export function WebView({ ref, reference, ...rest }: WebPageProps & { ref?: Ref<WebViewHandle> }) {
  const page = useRef<WebPageHandle>(null);
  useImperativeHandle(ref, () => ({
    get web() {
      return page.current;
    },
  }));
  return (
    <WebPageView
      originWhitelist={Platform.BuildType.isProd ? ["https://*"] : ["http://*", "https://*"]}
      {...rest}
      reference={(attached) => {
        page.current = attached;
        reference?.(attached);
      }}
    />
  );
}

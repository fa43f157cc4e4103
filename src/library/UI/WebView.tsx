import { type Ref, useImperativeHandle, useRef } from "react";
import { PageView } from "@/platform/PageView";
import type { PageHandle, PageProps } from "@/platform/pageTypes";
import { Platform } from "@/services/Platform";

export interface WebViewHandle {
  web: PageHandle | null;
}

/** The app's own browser. Production builds load only encrypted pages. */
export function WebView({ ref, reference, ...rest }: PageProps & { ref?: Ref<WebViewHandle> }) {
  const page = useRef<PageHandle>(null);
  useImperativeHandle(ref, () => ({
    get web() {
      return page.current;
    },
  }));
  return (
    <PageView
      originWhitelist={Platform.BuildType.isProd ? ["https://*"] : ["http://*", "https://*"]}
      {...rest}
      reference={(attached) => {
        page.current = attached;
        reference?.(attached);
      }}
    />
  );
}

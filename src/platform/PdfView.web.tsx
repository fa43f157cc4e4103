import { useEffect, useEffectEvent, useState } from "react";
import { View } from "react-native";
import { isAllowedOrigin, readUrl } from "./linkScheme";
import type { PdfProps } from "./PdfView";

export type { PdfProps } from "./PdfView";

const TYPE = "application/pdf";

/** Browsers show a PDF themselves, in an <iframe>. */
export function PdfView({ source: { uri }, onLoad, onError, isPage, ...rest }: PdfProps & { isPage?: boolean }) {
  const [shown, setShown] = useState<string>();
  const fail = useEffectEvent((error: unknown) => onError?.(String(error)));

  useEffect(() => {
    const page = window.location;
    const isPicked = uri.startsWith(`blob:${page.origin}/`);
    if (!isPicked && !isAllowedOrigin(uri, ["http://*", "https://*"], page.href)) {
      fail("This address is not allowed");
      return;
    }
    if (!isPicked && readUrl(uri, page.href)?.origin !== page.origin) {
      setShown(uri);
      return;
    }
    // Whatever lies on the app's own host would run with the app's rights, unless it is a PDF by all means.
    const loading = new AbortController();
    let address = "";
    fetch(uri, { signal: loading.signal })
      .then(async (answer) => {
        if (!answer.ok) throw new Error(`The file was refused with status ${answer.status}`);
        const content = new Blob([await answer.arrayBuffer()], { type: TYPE });
        if (loading.signal.aborted) return;
        address = URL.createObjectURL(content);
        setShown(address);
      })
      .catch((error) => loading.signal.aborted || fail(error));
    return () => {
      loading.abort();
      URL.revokeObjectURL(address);
    };
  }, [uri]);

  const frame = { title: uri, src: shown + (isPage ? PAGE_VIEW : ""), style: isPage ? PAGE : FILL };
  return <View {...rest}>{shown ? <iframe {...frame} onLoad={onLoad} /> : null}</View>;
}

/** Browsers without a viewer of their own would download the document. */
const Page = (props: PdfProps) => <PdfView {...props} isPage />;
/** The first page alone, to look at. */
export const PdfPage = navigator.pdfViewerEnabled ? Page : undefined;

const FILL = { flex: 1, width: "100%", border: 0 };
/** Firefox can't leave out the bar of its viewer: it stands above what is seen. */
const isFirefox = navigator.userAgent.includes("Firefox/");
const PAGE = { ...FILL, marginTop: isFirefox ? -33 : 0 };
const PAGE_VIEW = isFirefox ? "#zoom=page-width" : "#toolbar=0&navpanes=0&scrollbar=0&view=FitH";

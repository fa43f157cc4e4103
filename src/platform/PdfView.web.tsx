import { useEffect, useEffectEvent, useState } from "react";
import { View } from "react-native";
import { loadFile } from "./files.web";
import { isWeb } from "./linkScheme";
import type { PdfProps } from "./PdfView";

export type { PdfProps } from "./PdfView";

/** Viewers look no further for the mark of a PDF. */
const START_BYTES = 1024;

/** Scripts of a page would run with the app's rights, or lead it elsewhere, so nothing else is shown in its place. */
async function toPdf(content: Blob): Promise<Blob> {
  const start = await content.slice(0, START_BYTES).text();
  if (!start.includes("%PDF-")) throw new Error("This is no PDF");
  return content.slice(0, content.size, "application/pdf");
}

/** Of a PDF in an <iframe>, phones' browsers show nothing, or on iPhones and iPads nothing but the first page. */
const isCut = !navigator.pdfViewerEnabled || (navigator.vendor.startsWith("Apple") && navigator.maxTouchPoints > 0);

/** Browsers show a PDF themselves, in an <iframe>. */
export function PdfView({
  source: { uri },
  onLoad,
  onError,
  onNeedsWindow,
  isPage,
  ...rest
}: PdfProps & { isPage?: boolean }) {
  const [shown, setShown] = useState<string>();
  const fail = useEffectEvent((error: unknown) => onError?.(String(error)));
  const leave = useEffectEvent(() => onNeedsWindow?.());

  useEffect(() => {
    if (isCut && !isPage && isWeb(uri)) return leave();
    const loading = new AbortController();
    let address = "";
    loadFile(uri, loading.signal)
      .then(async (content) => {
        const pdf = content && (await toPdf(content));
        if (loading.signal.aborted) return;
        if (!pdf) return leave();
        address = URL.createObjectURL(pdf);
        setShown(address);
      })
      .catch((error) => loading.signal.aborted || fail(error));
    return () => {
      loading.abort();
      URL.revokeObjectURL(address);
    };
  }, [uri, isPage]);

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

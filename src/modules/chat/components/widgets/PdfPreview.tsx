import { useState } from "react";
import { log } from "@/library/log";
import { type StyleFactory, useStyles } from "@/library/theme";
import { useIsDrawn } from "@/library/UI/useIsDrawn";
import { View } from "@/library/UI/View";
import { PdfPage } from "@/platform/PdfView";
import { useSizes } from "../../constants";
import { MessageButton } from "./MessageButton";

/** The first page of a document, where the system can draw it. A press opens the document. */
export function PdfPreview({ uri, onAction }: { uri: string; onAction(): void }) {
  const styles = useStyles(createStyles);
  const { block } = useSizes();
  // A page takes long to draw: the message comes first.
  const isDrawn = useIsDrawn();
  const [isLoad, setLoad] = useState(false);
  if (!PdfPage) return null;
  return (
    // The row below it does the same, and says the document's name.
    <MessageButton accessible={false} role="none" focusable={false} style={[styles.page, block]} onAction={onAction}>
      {isDrawn ? (
        <View late isShow={isLoad} delay={DRAW_MS} pointerEvents="none">
          <PdfPage
            source={{ uri: uri.trim() }}
            style={[styles.zoomed, block]}
            onLoad={() => setLoad(true)}
            onError={(error) => log("PdfPreview.onErrorPdf err", uri, error)}
          />
        </View>
      ) : null}
    </MessageButton>
  );
}

/** A loaded page isn't drawn yet, and the ground under it is dark in browsers. */
const DRAW_MS = 400;

const createStyles = (({ color }) => ({
  page: { overflow: "hidden", backgroundColor: color.WHITE },
  // Without the margins that a page has.
  zoomed: { transform: [{ scale: 1.15 }] },
})) satisfies StyleFactory;

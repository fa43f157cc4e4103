import { useEffect, useEffectEvent, useState } from "react";
import { View } from "react-native";
import { MIME_TYPE } from "@/library/constants";
import { File } from "@/library/File";
import { log } from "@/library/log";
import { BindComponent, Section } from "@/library/screens";
import { images, type StyleFactory, useStyles, useThemeColors } from "@/library/theme";
import { ActivityIndicator } from "@/library/UI/ActivityIndicator";
import { Screen } from "@/library/UI/Screen";
import { Text } from "@/library/UI/Text";
import { links } from "@/platform/links";
import { PdfView } from "@/platform/PdfView";
import { type BoundGroup, bind } from "@/store/bind";
import { pdfviewerActions } from "./actions";
import type { PdfDocument } from "./types";

interface ViewerProps extends Partial<PdfDocument>, BoundGroup<typeof pdfviewerActions> {
  isLoadScreen?: boolean;
}

/** The name under which a document is stored and shared. */
const fileNameFor = (title?: string): string => (title?.includes(".pdf") ? title : `${title || "file"}.pdf`);

function Pdfviewer({ title = "", source, isLoadScreen, onClose }: ViewerProps) {
  const styles = useStyles(createStyles);
  const uri = source?.uri;
  const [hasFailed, setFailed] = useState(false);
  const close = () => void onClose();
  const share = {
    icon: images.IC_SHARE,
    iconStyle: styles.share,
    onAction: () => void File.shareFile(true, uri, fileNameFor(title), MIME_TYPE.pdf),
  };
  return (
    <Screen isList title={title} onBack={close} header={uri ? { rightItem: share } : undefined}>
      {/* A document takes long to draw: the screen comes first. */}
      {uri && isLoadScreen ? (
        PdfView ? (
          <View style={styles.page}>
            <View style={styles.under}>
              <Section hasFailed={hasFailed} onRetry={() => setFailed(false)}>
                <Waiting />
              </Section>
            </View>
            {hasFailed ? null : (
              <PdfView
                source={{ uri }}
                style={styles.page}
                onError={(error) => {
                  log("pdfviewer", "not loaded", error);
                  setFailed(true);
                }}
                onNeedsWindow={() => {
                  void links.open(uri);
                  close();
                }}
              />
            )}
          </View>
        ) : (
          <InOtherApp uri={uri} fileName={fileNameFor(title)} onClose={close} />
        )
      ) : null}
    </Screen>
  );
}

function Waiting() {
  return <ActivityIndicator size="large" color={useThemeColors().MAIN} />;
}

/** Leaves the document to an app of the phone, and goes when the user comes back from there. */
function InOtherApp({ uri, fileName, onClose }: { uri: string; fileName: string; onClose(): void }) {
  const styles = useStyles(createStyles);
  const [hasFailed, setFailed] = useState(false);
  const open = useEffectEvent(() => File.openDocFile(uri, fileName, onClose, () => setFailed(true)));
  useEffect(() => void open(), []);
  return (
    <View style={styles.middle}>
      {hasFailed ? <Text style={styles.text}>{`Не удалось открыть файл ${fileName} для просмотра`}</Text> : <Waiting />}
    </View>
  );
}

const createStyles = (({ color, macro, simple: { fontSize, indent, lineHeight } }) => ({
  share: { width: 22, height: 22 },
  page: { flex: 1 },
  under: { ...macro.absoluteFillObject, justifyContent: "center" },
  middle: { flex: 1, alignItems: "center", justifyContent: "center", padding: indent.xl },
  text: {
    alignSelf: "stretch",
    fontSize: fontSize.m,
    lineHeight: lineHeight.m,
    textAlign: "center",
    color: color.TEXT,
  },
})) satisfies StyleFactory;

export const PdfviewerScreen = bind(() => ({}), pdfviewerActions, "pdfviewer")(BindComponent(Pdfviewer));

declare module "@/feature/screens" {
  interface Screens {
    pdfviewer: typeof PdfviewerScreen;
  }
}

import { View } from "react-native";
import { File } from "@/library/File";
import { BindComponent } from "@/library/screens";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Screen } from "@/library/UI/Screen";
import { Text } from "@/library/UI/Text";
import { type BoundGroup, bind } from "@/store/bind";
import { fileviewerActions } from "./actions";
import type { ViewedFile } from "./types";

const MEGABYTE = 1024 * 1024;
const inMegabytes = (bytes: number): string => `${Math.floor((bytes / MEGABYTE) * 100) / 100} MB`;

/** Stands in for a file that no app of the phone can show. */
function Fileviewer({
  fileName = "",
  fileType,
  uri,
  pathLocalFile,
  sizeInfo,
  onClose,
}: ViewedFile & BoundGroup<typeof fileviewerActions>) {
  const styles = useStyles(createStyles);
  const bytes = sizeInfo?.bytesWritten;
  return (
    <Screen
      isList
      title={fileName}
      header={{
        leftItem: { text: "Готово", textStyle: styles.action, onAction: () => void onClose() },
        rightItem: {
          icon: images.IC_SHARE,
          iconStyle: styles.share,
          "aria-label": "Поделиться",
          onAction: () => void File.shareFile(true, pathLocalFile ?? uri, fileName, fileType),
        },
        centerItem: { text: fileName },
      }}
    >
      <View style={styles.page}>
        <Text style={styles.text}>{`Не удалось открыть файл ${fileName} для просмотра`}</Text>
        {bytes === undefined ? null : <Text style={styles.size}>{inMegabytes(bytes)}</Text>}
      </View>
    </Screen>
  );
}

const createStyles = (({ color, simple: { fontSize, indent, lineHeight } }) => ({
  action: { color: color.MAIN },
  share: { width: 22, height: 22 },
  page: { flex: 1, alignItems: "center", justifyContent: "center", gap: indent.s, padding: indent.xl },
  // As wide as the page: a long name without a space breaks there.
  text: {
    alignSelf: "stretch",
    fontSize: fontSize.m,
    lineHeight: lineHeight.m,
    textAlign: "center",
    color: color.TEXT,
  },
  size: { fontSize: fontSize.s, color: color.SECONDARY_TEXT },
})) satisfies StyleFactory;

export const FileviewerScreen = bind(() => ({}), fileviewerActions, "fileviewer")(BindComponent(Fileviewer));

declare module "@/feature/screens" {
  interface Screens {
    fileviewer: typeof FileviewerScreen;
  }
}

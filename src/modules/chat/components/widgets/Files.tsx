import { View } from "react-native";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { ActivityIndicator } from "@/library/UI/ActivityIndicator";
import { Image } from "@/library/UI/Image";
import { Text } from "@/library/UI/Text";
import { useActions } from "@/store/useActions";
import { GAP } from "../../constants";
import type { ChatFile } from "../../types";
import type { WidgetOf } from "../../view";
import { Images } from "./Images";
import { MessageButton } from "./MessageButton";
import { PdfPreview } from "./PdfPreview";
import { Videos } from "./Videos";

interface FilesProps {
  widget: WidgetOf<"FILE">;
  isCurrentUser: boolean;
  isViewable: boolean;
  /** They are on their way to the server: documents can't be opened yet. */
  isLoading: boolean;
}

export function Files({ widget, isCurrentUser, isViewable, isLoading }: FilesProps) {
  const { videoList, imgList, docList, anyFileList } = widget;
  const { chat } = useActions();
  const look = { isCurrentUser, isLoading };
  const openPdf = ({ uri, properties: { name } }: ChatFile) => {
    if (!isLoading) void chat.onOpenPdf({ uri, name });
  };
  return (
    <View style={{ gap: GAP }}>
      {videoList.length > 0 ? <Videos files={videoList} isViewable={isViewable} /> : null}
      {imgList.length > 0 ? <Images files={imgList} /> : null}
      {docList.map((file) => (
        <View key={file.id}>
          <PdfPreview uri={file.uri} onAction={() => openPdf(file)} />
          <FileRow {...look} name={file.properties.name} onAction={() => openPdf(file)} />
        </View>
      ))}
      {anyFileList.map(({ id, uri, properties, fileType }) => (
        <FileRow
          key={id}
          {...look}
          name={properties.name}
          accessibilityLabel="chat_open_file"
          onAction={() => void chat.onOpenFileViewer({ uri, properties, fileType })}
        />
      ))}
    </View>
  );
}

interface FileRowProps {
  name: string;
  isCurrentUser: boolean;
  isLoading: boolean;
  accessibilityLabel?: string;
  onAction(): void;
}

function FileRow({ name, isCurrentUser, isLoading, accessibilityLabel, onAction }: FileRowProps) {
  const styles = useStyles(createStyles);
  const { color } = isCurrentUser ? styles.sent : styles.received;
  return (
    <MessageButton accessibilityLabel={accessibilityLabel} disabled={isLoading} style={styles.row} onAction={onAction}>
      <View style={styles.icon}>
        {isLoading ? (
          <ActivityIndicator size="small" color={color} />
        ) : (
          <Image source={images.IC_PDF_FILE} color={color} resizeMode="contain" style={styles.picture} />
        )}
      </View>
      <Text numberOfLines={2} style={[styles.name, { color }]}>
        {name}
      </Text>
    </MessageButton>
  );
}

const createStyles = (({ color, simple: { fontSize, indent, itemHeight, lineHeight } }) => ({
  row: {
    minHeight: itemHeight.xs,
    flexDirection: "row",
    alignItems: "center",
    paddingVertical: indent.xs,
    paddingHorizontal: indent.s,
  },
  icon: { width: 24, height: 24, marginRight: indent.s, alignItems: "center", justifyContent: "center" },
  picture: { width: 24, height: 24 },
  name: { flexShrink: 1, minWidth: 0, fontSize: fontSize.m, lineHeight: lineHeight.m },
  sent: { color: color.SENT_FILE },
  received: { color: color.RECEIVED_FILE },
})) satisfies StyleFactory;

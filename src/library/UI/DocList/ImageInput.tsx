import type { ImageStyle, StyleProp, ViewStyle } from "react-native";
import { I } from "@/library/I";
import { colors, images, type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "../Button";
import { Image, type ImageSource } from "../Image";
import { Text } from "../Text";
import type { DocSlot } from "./DocList";
import { PhotoTile } from "./PhotoTile";

export interface ImageInputProps<Key> {
  type: Key;
  file?: DocSlot | null;
  /** Caption of the empty tile. */
  text: string;
  style?: StyleProp<ViewStyle>;
  icEmptySources?: ImageSource;
  emptyIconStyle?: StyleProp<ImageStyle>;
  onAddFile(type: Key): void;
  onDeleteFile(type: Key): void;
  onOpenImg(type: Key): void;
}

interface AddTileProps extends Pick<ImageInputProps<unknown>, "text" | "style" | "icEmptySources" | "emptyIconStyle"> {
  /** For automated tests. */
  accessibilityLabel?: string;
  onAction(): void;
}

/** Asks for a photo. */
export function AddTile({ text, style, icEmptySources, emptyIconStyle, ...press }: AddTileProps) {
  const styles = useStyles(createStyles);
  return (
    <Button {...press} scale containerStyle={style} style={styles.empty}>
      <Image
        source={icEmptySources ?? images.IC_AD_ADD_PHOTO_BOLD}
        resizeMode="contain"
        color={colors.MAIN}
        style={[styles.emptyIcon, emptyIconStyle]}
      />
      <Text i18n style={styles.caption}>
        {text}
      </Text>
    </Button>
  );
}

/** The tile of one photo: empty, uploading, uploaded or failed. */
export function ImageInput<Key>({ type, file, onAddFile, onDeleteFile, onOpenImg, ...tile }: ImageInputProps<Key>) {
  if (!file) return <AddTile {...tile} onAction={() => onAddFile(type)} />;
  return (
    <PhotoTile
      name={`: ${I.text(tile.text).replaceAll("\n", " ")}`}
      source={file.uri}
      upload={file.isLoad ? (file.isError ? "failed" : undefined) : 0}
      style={tile.style}
      onOpen={() => onOpenImg(type)}
      onRemove={() => onDeleteFile(type)}
    />
  );
}

const createStyles = (({ color, simple: { borderRadius, fontSize, indent } }) => ({
  empty: {
    width: "100%",
    height: "100%",
    alignItems: "center",
    justifyContent: "center",
    borderRadius: borderRadius.s,
    backgroundColor: color.IMAGE_DUMMY,
  },
  emptyIcon: { width: 24, height: 24, marginBottom: indent.xs },
  caption: { textAlign: "center", fontSize: fontSize.mini, color: color.MAIN },
})) satisfies StyleFactory;

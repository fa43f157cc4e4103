import type { ImageStyle, StyleProp, ViewStyle } from "react-native";
import { I } from "@/library/I";
import { colors, images, type StyleFactory, useStyles } from "@/library/theme";
import { forDensity } from "@/platform/pictures";
import { ActivityIndicator } from "../ActivityIndicator";
import { Button } from "../Button";
import { Image, type ImageSource } from "../Image";
import { Text } from "../Text";
import { View } from "../View";
import type { DocSlot } from "./DocList";

const pictures = forDensity({
  icon: require("@/assets/source/docList/icon.png"),
  ic_close: require("@/assets/source/docList/ic_close.png"),
  ic_notify: require("@/assets/source/docList/ic_notify.png"),
});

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

/** The tile of one photo: empty, uploading, uploaded or failed. */
export function ImageInput<Key>(props: ImageInputProps<Key>) {
  const { type, file, text, style, onAddFile, onDeleteFile, onOpenImg } = props;
  const styles = useStyles(createStyles);
  const caption = I.text(text);
  if (!file) {
    return (
      <Button scale containerStyle={style} style={[styles.tile, styles.empty]} onAction={() => onAddFile(type)}>
        <Image
          source={props.icEmptySources ?? images.IC_AD_ADD_PHOTO_BOLD}
          resizeMode="contain"
          color={colors.MAIN}
          style={[styles.emptyIcon, props.emptyIconStyle]}
        />
        <Text style={styles.caption}>{caption}</Text>
      </Button>
    );
  }

  const name = caption.replaceAll("\n", " ");
  const isLoading = !file.isLoad;
  const remove = () => onDeleteFile(type);
  return (
    <View style={[styles.tile, style]}>
      <Button
        aria-label={I.text(`Открыть фото: ${name}`)}
        disabled={file.isError}
        style={styles.photoButton}
        onAction={() => onOpenImg(type)}
      >
        <Image isFast source={file.uri} style={styles.photo} />
      </Button>
      {(isLoading || file.isError) && (
        <View late isShow style={styles.center}>
          <Button aria-label={I.text(`Удалить фото: ${name}`)} style={styles.circle} onAction={remove}>
            {isLoading ? (
              <ActivityIndicator material size={28} trackWidth={2} color="white" />
            ) : (
              <Image source={pictures.ic_close} style={styles.cross} />
            )}
          </Button>
        </View>
      )}
      {file.isError ? (
        <Image source={pictures.ic_notify} aria-label={I.text("Фото не загружено")} style={styles.notice} />
      ) : (
        <Button aria-label={I.text(`Удалить фото: ${name}`)} style={styles.corner} onAction={remove}>
          <Image source={pictures.icon} style={styles.cornerIcon} />
        </Button>
      )}
    </View>
  );
}

const createStyles = (({ color, macro, simple: { borderRadius, fontSize, indent } }) => ({
  tile: { borderRadius: borderRadius.normal, overflow: "hidden", backgroundColor: "#f4f4f9" },
  empty: { width: "100%", height: "100%", alignItems: "center", justifyContent: "center" },
  emptyIcon: { width: 24, height: 24, marginBottom: indent.xs },
  caption: { textAlign: "center", fontSize: fontSize.mini, color: color.MAIN },
  photoButton: { width: "100%", height: "100%" },
  photo: { width: "100%", height: "100%" },
  // Only the circle inside takes presses.
  center: { ...macro.absoluteFillObject, alignItems: "center", justifyContent: "center", pointerEvents: "box-none" },
  circle: {
    width: 48,
    height: 48,
    borderRadius: 24,
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: "#0008",
  },
  cross: { width: 24, height: 24 },
  corner: { position: "absolute", top: 0, right: 0 },
  cornerIcon: { width: 32, height: 32 },
  notice: { position: "absolute", top: 6, right: 6, width: 20, height: 20 },
})) satisfies StyleFactory;

import { View as PlainView, type StyleProp, type ViewStyle } from "react-native";
import { I } from "@/library/I";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { ActivityIndicator } from "@/library/UI/ActivityIndicator";
import { Button } from "@/library/UI/Button";
import { Image } from "@/library/UI/Image";
import { Text } from "@/library/UI/Text";
import { View } from "@/library/UI/View";
import type { AdPhoto } from "../../types";

interface PhotoTileProps {
  photo: AdPhoto;
  /** How far it is on its way to the server, or that it has failed. */
  upload?: number | "failed";
  /** Its place among the photos, from 1. */
  place: number;
  style: StyleProp<ViewStyle>;
  onRemove(): void;
  onPutFirst(): void;
  onRetry(): void;
}

/** One photo of the ad: uploading, uploaded or failed. */
export function PhotoTile({ photo, upload, place, style, onRemove, onPutFirst, onRetry }: PhotoTileProps) {
  const styles = useStyles(createStyles);
  const { file, urls } = photo;
  const hasFailed = upload === "failed";
  const isFirst = place === 1;
  return (
    <PlainView style={[styles.tile, style]}>
      <Image
        isFast
        source={file?.uri ?? (urls.url_preview || urls.url_original)}
        aria-label={`${I.text("Фото")} ${place}`}
        style={styles.photo}
      />
      {file && !hasFailed ? (
        <View late isShow style={[styles.photo, styles.veil]}>
          <ActivityIndicator material size={28} trackWidth={2} color="white" />
          {upload ? <Text style={styles.label}>{`${Math.round(upload * 100)}%`}</Text> : null}
        </View>
      ) : null}
      {hasFailed ? (
        <Button style={[styles.photo, styles.veil]} onAction={onRetry}>
          <Image source={images.IC_RELOAD} color={styles.label.color} style={styles.icon} />
          <Text i18n style={styles.label}>
            Не загружено
          </Text>
          <Text i18n style={[styles.label, styles.strong]}>
            Повторить
          </Text>
        </Button>
      ) : null}
      {file ? null : (
        <Button
          aria-label={isFirst ? I.text("Главное фото") : `${I.text("Сделать главным: фото")} ${place}`}
          disabled={isFirst}
          style={[styles.corner, styles.left]}
          onAction={onPutFirst}
        >
          <PlainView style={styles.circle}>
            <Image
              source={isFirst ? images.IC_STAR : images.IC_RATING}
              color={styles.label.color}
              style={styles.icon}
            />
          </PlainView>
        </Button>
      )}
      <Button
        aria-label={`${I.text("Удалить фото")} ${place}`}
        style={[styles.corner, styles.right]}
        onAction={onRemove}
      >
        <PlainView style={styles.circle}>
          <Image source={images.IC_CLOSE_BOLD} color={styles.label.color} style={styles.cross} />
        </PlainView>
      </Button>
    </PlainView>
  );
}

const createStyles = (({ color, macro, simple: { borderRadius, fontSize, fontWeight, lineHeight } }) => ({
  tile: { borderRadius: borderRadius.s, overflow: "hidden", backgroundColor: color.IMAGE_DUMMY },
  photo: macro.absoluteFillObject,
  veil: { alignItems: "center", justifyContent: "center", backgroundColor: "#0008" },
  icon: { width: 20, height: 20 },
  label: { fontSize: fontSize.s, lineHeight: lineHeight.m, color: color.WHITE },
  strong: { fontWeight: fontWeight.semibold },
  corner: { position: "absolute", top: 0, width: 48, height: 48, padding: 8 },
  left: { left: 0 },
  right: { right: 0, alignItems: "flex-end" },
  circle: {
    width: 32,
    height: 32,
    borderRadius: 16,
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: "#0008",
  },
  cross: { width: 12, height: 12 },
})) satisfies StyleFactory;

import type { ReactNode } from "react";
import { View as PlainView, type StyleProp, type ViewStyle } from "react-native";
import { I } from "@/library/I";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { ActivityIndicator } from "../ActivityIndicator";
import { Button } from "../Button";
import { Image, type ImageSource } from "../Image";
import { Text } from "../Text";
import { View } from "../View";

interface PhotoTileProps {
  /** What screen readers say of it behind "фото": ": СТС" or " 3". */
  name: string;
  source: ImageSource | undefined;
  /** How far it is on its way to the server, up to 1, or that it has failed. */
  upload?: number | "failed";
  style?: StyleProp<ViewStyle>;
  onOpen?(): void;
  /** Without it, one that has failed can only be removed. */
  onRetry?(): void;
  onRemove(): void;
  /** Lies over it. */
  children?: ReactNode;
}

/** A photo that the user has added: uploading, uploaded or failed. */
export function PhotoTile({ name, source, upload, style, onOpen, onRetry, onRemove, children }: PhotoTileProps) {
  const styles = useStyles(createStyles);
  const hasFailed = upload === "failed";
  const removal = I.text("Удалить фото") + name;
  return (
    <PlainView style={[styles.tile, style]}>
      {onOpen ? (
        <Button aria-label={I.text("Открыть фото") + name} disabled={hasFailed} style={styles.photo} onAction={onOpen}>
          <Image isFast source={source} style={styles.photo} />
        </Button>
      ) : (
        <Image isFast source={source} aria-label={I.text("Фото") + name} style={styles.photo} />
      )}
      {typeof upload === "number" ? (
        <View late isShow style={[styles.photo, styles.veil]}>
          <ActivityIndicator material size={28} trackWidth={2} color="white" />
          {upload ? <Text style={styles.label}>{`${Math.round(upload * 100)}%`}</Text> : null}
        </View>
      ) : null}
      {hasFailed && onRetry ? (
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
      {children}
      {hasFailed && !onRetry ? (
        <>
          <Button aria-label={removal} style={styles.failed} onAction={onRemove}>
            <Image source={images.IC_CLOSE} color={styles.label.color} style={styles.cross} />
          </Button>
          <Image source={images.IC_NOTIFY} aria-label={I.text("Не загружено")} style={styles.notice} />
        </>
      ) : (
        <TileButton name={removal} icon={images.IC_CLOSE_BOLD} onAction={onRemove} />
      )}
    </PlainView>
  );
}

interface TileButtonProps {
  name: string;
  icon: ImageSource;
  isLeft?: boolean;
  disabled?: boolean;
  onAction(): void;
}

/** In an upper corner of a tile. */
export function TileButton({ name, icon, isLeft, disabled, onAction }: TileButtonProps) {
  const styles = useStyles(createStyles);
  return (
    <Button
      aria-label={name}
      disabled={disabled}
      style={[styles.corner, isLeft ? styles.left : styles.right]}
      onAction={onAction}
    >
      <PlainView style={styles.circle}>
        <Image source={icon} resizeMode="contain" color={styles.label.color} style={styles.sign} />
      </PlainView>
    </Button>
  );
}

const createStyles = (({ color, macro, simple: { borderRadius, fontSize, fontWeight, lineHeight } }) => ({
  tile: { borderRadius: borderRadius.s, overflow: "hidden", backgroundColor: color.IMAGE_DUMMY },
  photo: macro.absoluteFillObject,
  veil: { alignItems: "center", justifyContent: "center", backgroundColor: "#0008" },
  icon: { width: 20, height: 20 },
  label: { fontSize: fontSize.s, lineHeight: lineHeight.m, textAlign: "center", color: color.WHITE },
  strong: { fontWeight: fontWeight.semibold },
  failed: {
    position: "absolute",
    top: "50%",
    left: "50%",
    width: 48,
    height: 48,
    marginTop: -24,
    marginLeft: -24,
    borderRadius: 24,
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: "#0008",
  },
  cross: { width: 24, height: 24 },
  notice: { position: "absolute", top: 6, right: 6, width: 20, height: 20 },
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
  sign: { width: 16, height: 16 },
})) satisfies StyleFactory;

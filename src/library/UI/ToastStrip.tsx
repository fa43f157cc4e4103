import { View } from "react-native";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "./Button";
import { ground } from "./givenColors";
import { Image } from "./Image";
import { Text } from "./Text";

interface ToastStripProps {
  isShow: boolean;
  /** In Russian; translated on render. */
  text?: string;
  /** Instead of the default background. */
  color?: string;
  /** A press on the strip; without it the strip can't be pressed. */
  onAction?(): void;
  /** A press on the cross. */
  onClose(): void;
}

/** What every toast looks like: a line of text with a cross beside it. */
export function ToastStrip({ isShow, text = "", color, onAction, onClose }: ToastStripProps) {
  const styles = useStyles(createStyles);
  const message = (
    <Text i18n isTold={isShow} style={styles.text}>
      {text}
    </Text>
  );
  return (
    <View style={[styles.strip, ground(color)]}>
      {onAction ? (
        <Button activeOpacity={0.75} style={styles.message} onAction={onAction}>
          {message}
        </Button>
      ) : (
        message
      )}
      <Button aria-label="Закрыть" hitSlop={8} onAction={onClose}>
        <View style={styles.close}>
          <Image source={images.IC_CLOSE_BOLD} color={styles.text.color} style={styles.cross} />
        </View>
      </Button>
    </View>
  );
}

const createStyles = (({ color, simple: { border, borderRadius, indent } }) => ({
  strip: {
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "space-between",
    minHeight: 52,
    marginHorizontal: indent.l,
    borderRadius: borderRadius.xs,
    backgroundColor: color.TOAST,
  },
  text: { flex: 1, marginHorizontal: indent.m, marginVertical: indent.s, fontSize: 17, color: color.WHITE },
  message: { flex: 1, alignSelf: "stretch", flexDirection: "row", alignItems: "center" },
  close: {
    width: 42,
    height: 36,
    alignItems: "center",
    justifyContent: "center",
    borderLeftWidth: border.normal,
    borderLeftColor: color.WHITE_20,
  },
  cross: { width: 10, height: 10 },
})) satisfies StyleFactory;

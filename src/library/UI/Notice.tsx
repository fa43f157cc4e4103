import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "./Button";
import { Image } from "./Image";
import { Text } from "./Text";
import { View } from "./View";

export interface NoticeProps {
  /** In Russian; translated on render. */
  title: string;
  text: string;
  /** What should be here could not be loaded: loads it anew. */
  onRetry?(): void;
}

/** Stands where a screen has nothing to show. */
export function Notice({ title, text, onRetry }: NoticeProps) {
  const styles = useStyles(createStyles);
  return (
    <View role={onRetry && "alert"} style={styles.notice}>
      <Image source={images.IC_EMPTY_AUTO_SEARCH} resizeMode="contain" style={styles.picture} />
      <Text i18n heading={2} style={styles.title}>
        {title}
      </Text>
      <Text i18n style={styles.text}>
        {text}
      </Text>
      {onRetry ? <Button main text="Повторить" containerStyle={styles.button} onAction={onRetry} /> : null}
    </View>
  );
}

const createStyles = (({ color, simple: { fontSize, fontWeight, indent, lineHeight } }) => ({
  notice: { alignItems: "center", gap: indent.s, paddingHorizontal: indent.xl, paddingVertical: 48 },
  picture: { width: 60, height: 60, marginBottom: indent.s },
  title: { fontSize: fontSize.m, fontWeight: fontWeight.semibold, textAlign: "center", color: color.TEXT },
  text: { fontSize: fontSize.s, lineHeight: lineHeight.s, textAlign: "center", color: color.SECONDARY_TEXT },
  button: { alignSelf: "stretch", marginTop: indent.l },
})) satisfies StyleFactory;

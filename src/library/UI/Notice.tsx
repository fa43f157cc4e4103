import type { ReactNode } from "react";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { NO_BREAK_SPACE } from "@/library/Utils/numbers";
import { Button } from "./Button";
import { Image, type ImageSource } from "./Image";
import { Text } from "./Text";
import { View } from "./View";

export interface NoticeProps {
  image?: ImageSource;
  /** In Russian; translated on render. */
  title: string;
  /** Several make paragraphs. By default none, and after a failure what can be done about it. */
  text?: string | readonly string[];
  /** What should be here could not be loaded: loads it anew. */
  onRetry?(): void;
  /** What else the user can do: buttons below each other. */
  children?: ReactNode;
}

const FAILED = `Проверьте соединение и попробуйте ещё${NO_BREAK_SPACE}раз`;

/** Stands where a screen has nothing to show. */
export function Notice({ image, title, onRetry, text = onRetry ? FAILED : [], children }: NoticeProps) {
  const styles = useStyles(createStyles);
  return (
    <View style={styles.notice}>
      <Image
        source={image ?? images.IC_EMPTY_AUTO_SEARCH}
        resizeMode="contain"
        style={image ? styles.picture : styles.icon}
      />
      <Text i18n isTold heading={2} style={styles.title}>
        {title}
      </Text>
      {[text].flat().map((paragraph) => (
        <Text i18n key={paragraph} style={styles.text}>
          {paragraph}
        </Text>
      ))}
      {onRetry || children ? (
        <View style={styles.buttons}>
          {onRetry ? <Button main text="Повторить" onAction={onRetry} /> : null}
          {children}
        </View>
      ) : null}
    </View>
  );
}

const createStyles = (({ color, simple: { fontSize, fontWeight, indent, lineHeight } }) => ({
  notice: {
    alignSelf: "center",
    alignItems: "center",
    width: "100%",
    // As wide as on a phone: tablets have twice as much.
    maxWidth: 480,
    gap: indent.s,
    paddingHorizontal: indent.xl,
    paddingVertical: 48,
  },
  icon: { width: 60, height: 60, marginBottom: indent.s },
  picture: { width: 152, height: 152, marginBottom: indent.s },
  title: {
    fontSize: fontSize.l,
    lineHeight: lineHeight.l,
    fontWeight: fontWeight.semibold,
    textAlign: "center",
    color: color.TEXT,
  },
  text: { fontSize: fontSize.m, lineHeight: lineHeight.m, textAlign: "center", color: color.SECONDARY_TEXT },
  buttons: { alignSelf: "stretch", gap: indent.s, marginTop: indent.l },
})) satisfies StyleFactory;

import { type StyleFactory, useStyles } from "@/library/theme";
import { Image, type ImageSource } from "./Image";
import { Separator } from "./Separator";
import { Text } from "./Text";
import { View } from "./View";

export interface EmptyListPlaceholderProps {
  /** In Russian; translated on render. */
  title?: string;
  caption?: string;
  image?: ImageSource;
}

/** What an empty list shows. */
export function EmptyListPlaceholder({ title, caption, image }: EmptyListPlaceholderProps) {
  const styles = useStyles(createStyles);
  return (
    <View late isShow style={styles.column}>
      <Separator height="l" />
      {image ? (
        <>
          <Image source={image} resizeMode="contain" style={styles.image} />
          <Separator height="l" />
        </>
      ) : null}
      <Text i18n style={styles.title}>
        {title}
      </Text>
      <Separator height="s" />
      <Text i18n style={styles.caption}>
        {caption}
      </Text>
    </View>
  );
}

const createStyles = (({ color, simple: { fontSize, fontWeight, indent, opacity } }) => {
  const text = { textAlign: "center", marginHorizontal: indent.l, color: color.TEXT } as const;
  return {
    column: { alignItems: "center" },
    image: { width: 104, height: 116 },
    title: { ...text, fontSize: fontSize.big, fontWeight: fontWeight.semibold },
    caption: { ...text, fontSize: fontSize.normal, opacity: opacity.mini },
  };
}) satisfies StyleFactory;

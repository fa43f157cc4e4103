import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Image } from "@/library/UI/Image";
import { Text } from "@/library/UI/Text";
import { View } from "@/library/UI/View";

/** What is wrong with a field, below it. In Russian; translated on render. */
export function Remark({ text }: { text?: string }) {
  const styles = useStyles(createStyles);
  return (
    <View aria-live="polite">
      {text ? (
        <View style={styles.remark}>
          <Image source={images.IC_ALERT} color={styles.text.color} style={styles.icon} />
          <Text i18n style={styles.text}>
            {text}
          </Text>
        </View>
      ) : null}
    </View>
  );
}

const createStyles = (({ color, simple: { fontSize, indent, lineHeight } }) => ({
  remark: { flexDirection: "row", alignItems: "center", gap: indent.s, marginTop: indent.s },
  icon: { width: 24, height: 24 },
  text: { flex: 1, fontSize: fontSize.s, lineHeight: lineHeight.s, color: color.NOTIFY },
})) satisfies StyleFactory;

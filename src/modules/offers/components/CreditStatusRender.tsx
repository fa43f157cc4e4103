import { type StyleFactory, useStyles } from "@/library/theme";
import { Image } from "@/library/UI/Image";
import { Markdown } from "@/library/UI/Markdown";
import { Text } from "@/library/UI/Text";
import { View } from "@/library/UI/View";
import type { CreditStatusInfo } from "@/store/selectors/creditStatus";

/** A bank's decision. */
export function CreditStatusRender({ statusInfo }: { statusInfo: CreditStatusInfo }) {
  const styles = useStyles(createStyles);
  const { icon, title, text } = statusInfo;
  return (
    <View late isShow style={styles.column}>
      {icon ? <Image isFast source={icon} resizeMode="contain" style={styles.picture} /> : null}
      <Text heading={2} style={styles.title}>
        {title}
      </Text>
      <Markdown mergeStyle style={{ text: styles.text, paragraph: styles.paragraph }}>
        {text}
      </Markdown>
    </View>
  );
}

const createStyles = (({ color, simple: { fontSize, fontWeight, indent, lineHeight } }) => ({
  column: { alignItems: "center", gap: indent.l },
  picture: { width: 124, height: 140 },
  title: { color: color.TEXT, fontSize: fontSize.big, fontWeight: fontWeight.semibold, textAlign: "center" },
  text: { color: color.SECONDARY_TEXT, fontSize: fontSize.normal, lineHeight: lineHeight.l, textAlign: "center" },
  paragraph: { justifyContent: "center" },
})) satisfies StyleFactory;

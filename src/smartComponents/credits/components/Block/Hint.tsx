import { type StyleFactory, useStyles } from "@/library/theme";
import { ground, tint } from "@/library/UI/givenColors";
import { Markdown } from "@/library/UI/Markdown";
import { View } from "@/library/UI/View";
import { getAlignItems, getTextAlign } from "../../align";
import type { HintBlock } from "../../formView";

interface HintProps extends HintBlock {
  accessibilityLabel: string;
}

/** The small print. */
export function Hint({ accessibilityLabel, text, textColor, backgroundColor, alignment = "center" }: HintProps) {
  const styles = useStyles(createStyles);
  if (!text.trim()) return null;
  return (
    <View
      accessibilityLabel={accessibilityLabel}
      style={[
        styles.box,
        { alignItems: getAlignItems(alignment) },
        backgroundColor ? [styles.filled, ground(backgroundColor)] : undefined,
      ]}
    >
      <Markdown style={{ text: [styles.text, { textAlign: getTextAlign(alignment) }, tint(textColor)] }}>
        {text}
      </Markdown>
    </View>
  );
}

const createStyles = (({ color, simple: { fontFamily, fontSize, indent, margin } }) => ({
  box: { marginTop: margin.normal, marginHorizontal: indent.l },
  filled: { padding: indent.l },
  text: { fontFamily: fontFamily.DOZaruDeduVudivod, fontSize: fontSize.mini, color: color.TERTIARY_TEXT },
})) satisfies StyleFactory;

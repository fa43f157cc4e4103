import { al } from "@/library/al";
import { type StyleFactory, useStyles } from "@/library/theme";
import { tint } from "@/library/UI/givenColors";
import { Text } from "@/library/UI/Text";
import { ToolTip } from "@/library/UI/ToolTip";
import { View } from "@/library/UI/View";
import { getAlignItems, getTextAlign } from "../../align";
import { useCreditStoreContext } from "../../context";
import type { InfoDynamicBlock } from "../../formView";

interface InfoDynamicProps extends InfoDynamicBlock {
  accessibilityLabel: string;
}

/** A figure of the loan, such as the monthly payment. */
export function InfoDynamic(props: InfoDynamicProps) {
  const styles = useStyles(createStyles);
  const { accessibilityLabel, title, titleColor, tooltip, styleTypeApp, alignment } = props;
  const isRow = styleTypeApp === "row";
  const name = (
    <Text
      accessibilityLabel={al(accessibilityLabel, "title")}
      style={[styles.title, { textAlign: getTextAlign(alignment) }, tint(titleColor)]}
    >
      {title}
    </Text>
  );
  const tip = <ToolTip {...tooltip} />;
  return (
    <View accessibilityLabel={accessibilityLabel} style={styles.box}>
      {isRow ? (
        <View style={styles.row}>
          <View style={styles.line}>
            {name}
            {tip}
          </View>
          <Value {...props} />
        </View>
      ) : (
        <View style={{ alignItems: getAlignItems(alignment) }}>
          {name}
          <View style={styles.line}>
            <Value {...props} />
            {tip}
          </View>
        </View>
      )}
    </View>
  );
}

function Value({
  accessibilityLabel,
  text,
  textColor,
  crossoutText,
  crossoutTextColor,
  styleTypeApp,
}: InfoDynamicProps) {
  const styles = useStyles(createStyles);
  const { isLoading } = useCreditStoreContext();
  if (isLoading) {
    return (
      <View wave horizontal>
        <Text isDummy style={[styles.dummy, styleTypeApp === "row" && styles.dummyInRow]} />
      </View>
    );
  }
  return (
    <View style={styles.line}>
      <Text accessibilityLabel={al(accessibilityLabel, "text")} style={[styles.text, tint(textColor)]}>
        {text}
      </Text>
      {crossoutText ? (
        <Text
          accessibilityLabel={al(accessibilityLabel, "crossoutText")}
          style={[styles.crossout, tint(crossoutTextColor)]}
        >
          {crossoutText}
        </Text>
      ) : null}
    </View>
  );
}

const createStyles = (({ color, simple: { fontSize, fontWeight, indent, lineHeight } }) => ({
  box: { marginTop: indent.l, marginHorizontal: indent.l },
  row: { flexDirection: "row", alignItems: "center", justifyContent: "space-between" },
  line: { flexDirection: "row", alignItems: "center", flexShrink: 1 },
  title: { flexShrink: 1, fontSize: fontSize.s, fontWeight: fontWeight.regular, color: color.TERTIARY_TEXT },
  text: { fontSize: fontSize.l, lineHeight: lineHeight.l, fontWeight: fontWeight.semibold, color: color.TEXT },
  crossout: {
    marginLeft: indent.s,
    fontSize: fontSize.s,
    lineHeight: 23,
    color: color.TERTIARY_TEXT,
    textDecorationLine: "line-through",
  },
  dummy: { minWidth: 120, minHeight: 24, fontSize: 17, lineHeight: 17, borderRadius: 4 },
  dummyInRow: { minWidth: 174 },
})) satisfies StyleFactory;

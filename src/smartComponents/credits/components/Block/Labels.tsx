import { type StyleFactory, useStyles } from "@/library/theme";
import { Tag } from "@/library/UI/Tag";
import { View } from "@/library/UI/View";
import type { LabelsBlock } from "../../formView";

interface LabelsProps extends LabelsBlock {
  accessibilityLabel: string;
}

/** What speaks for the offer, in a few words each. */
export function Labels({ accessibilityLabel, labels, state }: LabelsProps) {
  const styles = useStyles(createStyles);
  if (labels.length === 0) return null;
  return (
    <View accessibilityLabel={accessibilityLabel} style={[styles.row, state === "disable" && styles.disabled]}>
      {labels.map(({ code, title, icon, textColor, backgroundColor, tooltip }) => (
        <Tag
          key={code}
          text={title}
          icon={icon ? { uri: icon } : undefined}
          iconSize={12}
          textColor={textColor}
          backgroundColor={backgroundColor}
          containerStyle={styles.label}
          tooltip={tooltip?.text ? { text: tooltip.text } : undefined}
        />
      ))}
    </View>
  );
}

const createStyles = (({ simple: { indent } }) => ({
  row: { flexDirection: "row", flexWrap: "wrap", marginTop: indent.s, marginHorizontal: indent.m },
  label: { marginTop: indent.s, marginRight: indent.xs },
  disabled: { opacity: 0.5 },
})) satisfies StyleFactory;

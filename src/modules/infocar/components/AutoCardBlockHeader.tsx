import { View } from "react-native";
import { I } from "@/library/I";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Text } from "@/library/UI/Text";
import { ToolTip, type ToolTipProps } from "@/library/UI/ToolTip";

interface AutoCardBlockHeaderProps {
  title?: string;
  tooltip?: ToolTipProps;
}

/** The title of a block of the card, with a question mark when there is something to explain. */
export function AutoCardBlockHeader({ title = "", tooltip }: AutoCardBlockHeaderProps) {
  const styles = useStyles(createStyles);
  return (
    <View style={styles.row}>
      <Text heading={2} style={styles.title}>
        {I.text(title)}
      </Text>
      {tooltip ? <ToolTip {...tooltip} /> : null}
    </View>
  );
}

const createStyles = (({ color, simple: { lineHeight, fontWeight, indent } }) => ({
  row: { flexDirection: "row", alignItems: "center", gap: indent.s },
  title: {
    flex: 1,
    color: color.TEXT,
    fontSize: 20,
    lineHeight: lineHeight.l,
    fontWeight: fontWeight.semibold,
  },
})) satisfies StyleFactory;

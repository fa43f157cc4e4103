import { useStyles } from "@/library/theme";
import { tint } from "../../givenColors";
import { Markdown } from "../../Markdown";
import { ToolTip } from "../../ToolTip";
import { View } from "../../View";
import { blockStyles } from "../styles";
import { sideOf } from "../textPosition";
import type { BlockInfo } from "../types";

export function InfoDynamic(props: BlockInfo) {
  const styles = useStyles(blockStyles);
  return (
    <View accessibilityLabel={props.accessibilityLabel} style={styles.dynamic}>
      {props.styleTypeApp === "row" ? <RowPosition {...props} /> : <ColumnPosition {...props} />}
    </View>
  );
}

function RowPosition({ title, text, titleColor, textColor, tooltip, isLoading }: BlockInfo) {
  const styles = useStyles(blockStyles);
  return (
    <View style={styles.dynamicRow}>
      <View style={styles.dynamicLabel}>
        <Markdown style={{ text: [styles.infoTitle, tint(titleColor)] }}>{title}</Markdown>
        <ToolTip text={tooltip?.text} link={tooltip?.link} />
      </View>
      <View wave={isLoading} horizontal>
        <Markdown style={{ text: [styles.smallText, tint(textColor)] }}>{text}</Markdown>
      </View>
    </View>
  );
}

function ColumnPosition({ title, text, titleColor, textColor, tooltip, alignment, isLoading }: BlockInfo) {
  const styles = useStyles(blockStyles);
  const alignItems = sideOf(alignment) ?? "flex-start";
  return (
    <View style={{ alignItems }}>
      <View>
        <Markdown style={{ text: [styles.smallText, tint(titleColor)] }}>{title}</Markdown>
      </View>
      <View wave={isLoading} horizontal style={styles.dynamicValue}>
        <Markdown style={{ text: [styles.smallText, tint(textColor)] }}>{text}</Markdown>
        <ToolTip text={tooltip?.text} link={tooltip?.link} />
      </View>
    </View>
  );
}

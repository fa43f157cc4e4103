import type { FlexStyle } from "react-native";
import { useStyles } from "@/library/theme";
import { Markdown } from "../../Markdown";
import { ToolTip } from "../../ToolTip";
import { View } from "../../View";
import { blockStyles } from "../styles";
import { markdownOf } from "../textPosition";
import type { BlockInfo } from "../types";

const PLACES = ["flex-start", "flex-end", "center", "space-between", "space-around", "space-evenly"] as const;

/** The word comes from outside, and others are no places. */
const placeOf = (align?: string): FlexStyle["justifyContent"] =>
  PLACES.find((place) => place === align) ?? "flex-start";

type Props = BlockInfo & { onToolTipAnalytics?(): void };

export function TITLE({ title, tooltip, align, position, onToolTipAnalytics }: Props) {
  const styles = useStyles(blockStyles);
  return (
    <View style={[styles.title, { justifyContent: placeOf(align) }]}>
      <Markdown style={markdownOf(styles.titleText, position)}>{title}</Markdown>
      {tooltip ? <ToolTip tooltip={tooltip} onOpenAnalytics={onToolTipAnalytics} /> : null}
    </View>
  );
}

import { useStyles } from "@/library/theme";
import { Separator as Gap } from "../../Separator";
import { View } from "../../View";
import { blockStyles } from "../styles";
import type { BlockInfo } from "../types";

export function Separator({ height, typeSeparator, color, size, padding }: BlockInfo) {
  const styles = useStyles(blockStyles);
  if (!typeSeparator) return height ? <Gap height={height} /> : null;
  return (
    <View
      style={[
        styles.separator,
        typeSeparator === "line" && styles.line,
        color ? { borderColor: color } : undefined,
        size ? { borderBottomWidth: size } : undefined,
        padding ? { paddingVertical: padding } : undefined,
      ]}
    />
  );
}

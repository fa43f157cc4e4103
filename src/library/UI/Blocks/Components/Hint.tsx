import { useStyles } from "@/library/theme";
import { Markdown } from "../../Markdown";
import { View } from "../../View";
import { blockStyles } from "../styles";
import { markdownOf } from "../textPosition";
import type { BlockInfo } from "../types";

export function Hint({ title, isCenter }: BlockInfo) {
  const styles = useStyles(blockStyles);
  return (
    <View style={[styles.hint, isCenter && styles.hintCenter]}>
      <Markdown style={{ ...markdownOf(styles.hintText, isCenter ? "center" : undefined), link: styles.hintLink }}>
        {title}
      </Markdown>
    </View>
  );
}

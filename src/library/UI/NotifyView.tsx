import type { StyleProp, TextStyle, ViewStyle } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Text } from "./Text";
import { View } from "./View";

interface NotifyViewProps {
  comment?: string | null;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

/** A moderator's comment on a field; null without one. */
export function NotifyView({ comment, style, textStyle }: NotifyViewProps) {
  const styles = useStyles(createStyles);
  const note = typeof comment === "string" ? comment.trim() : "";
  if (!note) return null;
  return (
    <View style={[styles.box, style]}>
      <Text style={[styles.text, textStyle]}>{note}</Text>
    </View>
  );
}

const createStyles = (({ simple: { borderRadius, fontSize, indent } }) => ({
  box: {
    minWidth: 100,
    marginTop: indent.xs,
    paddingVertical: indent.xs,
    paddingHorizontal: indent.s,
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "center",
    borderRadius: borderRadius.xs,
    backgroundColor: "rgba(255, 85, 86, 0.15)",
  },
  text: { flexShrink: 1, fontSize: fontSize.s, color: "rgb(255, 85, 86)" },
})) satisfies StyleFactory;

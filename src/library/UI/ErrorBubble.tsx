import { memo } from "react";
import { View } from "react-native";
import { type StyleFactory, Theme, useStyles } from "@/library/theme";
import { Text } from "./Text";

/** A short error message under the status bar. */
export const ErrorBubble = memo(({ text }: { text?: string }) => {
  const styles = useStyles(createStyles);
  const { statusBarHeight = 0 } = Theme.theme.constants ?? {};
  return (
    <View style={[styles.bubble, { marginTop: statusBarHeight + styles.bubble.marginTop }]}>
      <Text isTold numberOfLines={1} ellipsizeMode="tail" style={styles.text}>
        {text}
      </Text>
    </View>
  );
});

const createStyles = (({ color, simple: { fontSize, indent } }) => ({
  bubble: {
    alignSelf: "center",
    height: 24,
    marginTop: indent.xs,
    borderRadius: 12,
    marginHorizontal: indent.xl,
    paddingHorizontal: indent.m,
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: color.NOTIFY,
  },
  text: { fontSize: fontSize.s, color: color.WHITE },
})) satisfies StyleFactory;

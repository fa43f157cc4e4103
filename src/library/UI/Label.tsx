import type { StyleProp, ViewStyle } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "./Button";
import { ground } from "./givenColors";
import { Image, type ImageSource } from "./Image";
import { Text } from "./Text";

interface LabelProps {
  title?: string;
  icon?: ImageSource;
  /** Background colour. */
  color?: string;
  isDummy?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** A small coloured tag. It swallows presses, so that what lies under it doesn't react. */
export function Label({ title, icon, color, isDummy, style }: LabelProps) {
  const styles = useStyles(createStyles);
  return (
    <Button role="none" focusable={false} activeOpacity={1} style={[styles.tag, ground(color), style]}>
      {icon ? <Image source={icon} color="white" style={styles.icon} /> : null}
      <Text isDummy={isDummy} dummyStyle={styles.dummy} style={styles.title}>
        {title}
      </Text>
    </Button>
  );
}

const createStyles = (({ color, simple: { borderRadius, fontSize, indent } }) => ({
  tag: {
    flexDirection: "row",
    alignItems: "center",
    alignSelf: "flex-start",
    paddingVertical: indent.xs,
    paddingHorizontal: indent.s,
    borderRadius: borderRadius.xs,
    backgroundColor: color.SELECT_ITEM,
  },
  icon: { width: 12, height: 12, marginRight: indent.xs },
  title: { flexShrink: 1, fontSize: fontSize.medium, color: color.WHITE },
  dummy: { width: 64 },
})) satisfies StyleFactory;

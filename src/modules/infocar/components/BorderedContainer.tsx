import { type StyleFactory, useStyles } from "@/library/theme";
import { type KitViewProps, View } from "@/library/UI/View";

/** The frame of a service on the card. */
export function BorderedContainer({ style, ...view }: KitViewProps) {
  const styles = useStyles(createStyles);
  return <View {...view} style={[styles.frame, style]} />;
}

const createStyles = (({ color, simple: { indent, borderRadius } }) => ({
  frame: {
    marginTop: indent.l,
    marginHorizontal: indent.l,
    padding: indent.l,
    borderWidth: 1,
    borderColor: color.BORDER_CAR_INFO,
    borderRadius: borderRadius.l,
  },
})) satisfies StyleFactory;

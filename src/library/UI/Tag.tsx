import { Text as PlainText, type StyleProp, View, type ViewStyle } from "react-native";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Image, type ImageSource } from "./Image";
import { LinearGradient, RIGHTWARDS } from "./LinearGradient";
import { Markdown, type MarkdownProps } from "./Markdown";
import { Separator } from "./Separator";
import { Text } from "./Text";
import { ToolTip, type ToolTipProps } from "./ToolTip";
import { testLabel } from "./testLabel";

export interface TagProps {
  /** Markdown; plain with a tooltip. */
  text?: string;
  icon?: ImageSource;
  iconSize?: number;
  textColor?: string;
  /** Several colours make a gradient from left to right; not with a tooltip. */
  backgroundColor?: string | readonly string[];
  containerStyle?: StyleProp<ViewStyle>;
  /** For automated tests. */
  accessibilityLabel?: string;
  /** Explains the tag when it is pressed. */
  tooltip?: ToolTipProps | null;
}

const GREY = "#9ca8b4";

const ONE_LINE: MarkdownProps["rules"] = {
  textgroup: ({ key }, children, _parents, { text }) => (
    <PlainText key={key} numberOfLines={1} ellipsizeMode="tail" style={text}>
      {children}
    </PlainText>
  ),
};

/** A small coloured label. */
export const Tag = (props: TagProps) => (props.tooltip ? <TooltipTag {...props} /> : <BasicTag {...props} />);

const Lead = ({ icon, iconSize = 14, color }: Pick<TagProps, "icon" | "iconSize"> & { color: string }) =>
  icon ? <TagIcon icon={icon} color={color} iconSize={iconSize} /> : <Separator width="xs" />;

export function BasicTag({
  text,
  icon,
  iconSize,
  textColor = "white",
  backgroundColor = GREY,
  containerStyle,
  accessibilityLabel,
}: TagProps) {
  const styles = useStyles(createStyles);
  const colour = typeof backgroundColor === "string" ? backgroundColor : undefined;
  return (
    <View
      {...testLabel(accessibilityLabel)}
      style={[styles.box, styles.basic, containerStyle, { backgroundColor: colour }]}
    >
      {typeof backgroundColor === "string" ? null : (
        <LinearGradient colors={backgroundColor} {...RIGHTWARDS} style={styles.gradient} />
      )}
      <Lead icon={icon} iconSize={iconSize} color={textColor} />
      <Markdown isInline style={{ text: [styles.label, { color: textColor }] }} rules={ONE_LINE}>
        {text}
      </Markdown>
    </View>
  );
}

export function TooltipTag({
  text,
  icon,
  iconSize,
  textColor = "white",
  backgroundColor = GREY,
  containerStyle,
  accessibilityLabel,
  tooltip,
}: TagProps) {
  const styles = useStyles(createStyles);
  const colour = typeof backgroundColor === "string" ? backgroundColor : undefined;
  return (
    <ToolTip {...tooltip} customIsShow>
      <View style={[styles.box, styles.withToolTip, containerStyle, { backgroundColor: colour }]}>
        <Lead icon={icon} iconSize={iconSize} color={textColor} />
        <Text
          numberOfLines={1}
          ellipsizeMode="tail"
          accessibilityLabel={accessibilityLabel}
          style={[styles.label, styles.shrinking, { color: textColor }]}
        >
          {text}
        </Text>
        <Separator width="xs" />
        {tooltip ? <TagIcon icon={images.IC_QUESTION} color={textColor} iconSize={14} /> : null}
      </View>
    </ToolTip>
  );
}

interface TagIconProps {
  icon?: ImageSource;
  color?: string;
  iconSize?: number;
}

export const TagIcon = ({ icon, color, iconSize }: TagIconProps) => (
  <View style={useStyles(createStyles).icon}>
    <Image source={icon} color={color} resizeMode="contain" style={{ width: iconSize, height: iconSize }} />
  </View>
);

const createStyles = (({ macro, simple: { borderRadius, indent, fontSize, lineHeight } }) => ({
  box: { borderRadius: borderRadius.xs, height: 24, flexDirection: "row", alignItems: "center" },
  basic: { paddingLeft: indent.xs, paddingRight: indent.s, overflow: "hidden" },
  withToolTip: { paddingHorizontal: indent.xs },
  gradient: macro.absoluteFillObject,
  label: { fontSize: fontSize.s, lineHeight: lineHeight.s },
  /** Keeps long labels within the tag. */
  shrinking: { flexShrink: 1 },
  icon: { width: 24, height: 24, alignItems: "center", justifyContent: "center" },
})) satisfies StyleFactory;

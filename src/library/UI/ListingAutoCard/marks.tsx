import { createContext, type ReactNode, useContext, useId } from "react";
import { useWindowDimensions, View } from "react-native";
import { al } from "@/library/al";
import { colors, images, type StyleFactory, Theme, useStyles, useThemeColors } from "@/library/theme";
import { overRow } from "@/platform/SlideRow";
import { Button } from "../Button";
import { Image } from "../Image";
import { Portal, PortalHost } from "../Portal";
import { Tag, type TagProps } from "../Tag";

export function Label({ containerStyle, ...rest }: TagProps) {
  const styles = useStyles(createStyles);
  return <Tag {...rest} containerStyle={[containerStyle, styles.label]} />;
}

interface LabelListProps {
  items: readonly (TagProps & { id: string | number })[];
  accessibilityLabel?: string;
}

export function LabelList({ items, accessibilityLabel }: LabelListProps) {
  const styles = useStyles(createStyles);
  const { width } = useWindowDimensions();
  return (
    // The labels are positioned over photos as wide as the window, where nothing else limits a long one.
    <View style={[styles.labels, { maxWidth: width - 2 * Theme.theme.simple.indent.s }]}>
      {items.map(({ id, ...label }) => (
        <Label key={id} accessibilityLabel={accessibilityLabel && al(accessibilityLabel, id)} {...label} />
      ))}
    </View>
  );
}

/** Covers the card of a car that is no longer on sale; the label is centred on the photos. */
export function NotPublished({ labelContainerHeight }: { labelContainerHeight: number }) {
  const styles = useStyles(createStyles);
  return (
    <View style={[styles.veil, overRow]}>
      <View style={[styles.veilLabel, { height: labelContainerHeight }]}>
        <Label text="Снято с публикации" backgroundColor={colors.DARK_MEDIUM} />
      </View>
    </View>
  );
}

/** Marks a car that has a video. */
export function VideoTag() {
  const styles = useStyles(createStyles);
  return (
    <Button accessible={false} role="none" focusable={false} activeOpacity={1} style={styles.videoTag}>
      <Image source={images.IC_PLAY} />
    </Button>
  );
}

interface FavoriteIconProps {
  /** In points. */
  size?: number;
  isEnabled?: boolean;
  inactiveIconColor?: string;
}

export function FavoriteIcon({ size = 24, isEnabled, inactiveIconColor }: FavoriteIconProps) {
  const { FAVORITES_COLOR, FAVORITES_COLOR_TRUE } = useThemeColors();
  return (
    <Image
      isFast
      source={isEnabled ? images.IC_FAVORITES_TRUE : images.IC_FAVORITES}
      color={isEnabled ? FAVORITES_COLOR_TRUE : (inactiveIconColor ?? FAVORITES_COLOR)}
      style={{ width: size, height: size }}
    />
  );
}

const HOST = "coverLabel";
const Scope = createContext(HOST);

/** Draws its children on top of everything else in the nearest cover. */
export const CoverContent = ({ children }: { children: ReactNode }) => (
  <Portal name={useContext(Scope)}>{children}</Portal>
);

function CoverScope({ children }: { children?: ReactNode }) {
  const name = `${HOST}${useId()}`;
  return (
    <Scope value={name}>
      {children}
      <PortalHost name={name} />
    </Scope>
  );
}

export const Cover = Object.assign(CoverScope, { Content: CoverContent });

const createStyles = (({ color, simple, macro }) => {
  const { border, borderRadius, indent } = simple;
  return {
    label: { height: 20, maxWidth: "100%", borderRadius: borderRadius.s },
    labels: { alignItems: "flex-start", gap: indent.s },
    veil: { ...macro.absoluteFillObject, backgroundColor: "rgba(255, 255, 255, 0.6)", pointerEvents: "none" },
    veilLabel: { width: "100%", alignItems: "center", justifyContent: "center" },
    videoTag: {
      padding: indent.xs,
      borderWidth: border.normal,
      borderColor: color.BORDER_ACTION_BUTTON,
      borderRadius: 4,
      backgroundColor: color.BACKGROUND,
    },
  };
}) satisfies StyleFactory;

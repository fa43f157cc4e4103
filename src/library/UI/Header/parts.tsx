import type { ReactNode } from "react";
import { ActivityIndicator, Keyboard } from "react-native";
import { type ColorMap, images, useStyles, useThemeColors } from "@/library/theme";
import { Badge } from "../Badge";
import { Button } from "../Button";
import { Image } from "../Image";
import { Text } from "../Text";
import { View } from "../View";
import { headerStyles } from "./styles";
import type { HeaderItem } from "./types";

const colorOf = (colors: Partial<Record<string, string>>, key: string) => colors[key];

function HeaderBadge({ count }: { count: HeaderItem["iconHasBadge"] }) {
  const styles = useStyles(headerStyles);
  // Whatever was counted, there is only room for a dot.
  return count ? <Badge newCount style={styles.dot} /> : null;
}

function Marked({ count, children }: { count: HeaderItem["iconHasBadge"]; children: ReactNode }) {
  const styles = useStyles(headerStyles);
  return (
    <View style={styles.part}>
      {children}
      <HeaderBadge count={count} />
    </View>
  );
}

function Loading({ loading, loadingSize = 20, loadingColor, loadingStyle }: HeaderItem) {
  const colors: ColorMap = useThemeColors();
  if (!loading) return null;
  const color = loadingColor ? colorOf(colors, loadingColor) : "gray";
  return <ActivityIndicator size={loadingSize} color={color} style={loadingStyle} />;
}

function Icon({ icon, iconMode = "contain", iconColor = "MAIN", iconStyle, iconHasBadge }: HeaderItem) {
  const styles = useStyles(headerStyles);
  const colors: ColorMap = useThemeColors();
  if (!icon) return null;
  return (
    <Marked count={iconHasBadge}>
      <Image
        isFast
        source={icon}
        resizeMode={iconMode}
        color={colorOf(colors, iconColor)}
        style={[styles.icon, iconStyle]}
      />
    </Marked>
  );
}

function Title({ text, textStyle, textHasBadge }: HeaderItem) {
  const styles = useStyles(headerStyles);
  if (!text) return null;
  return (
    <Marked count={textHasBadge}>
      <Text
        i18n
        numberOfLines={1}
        ellipsizeMode="tail"
        accessibilityLabel="header_text_title"
        style={[styles.title, textStyle]}
      >
        {text}
      </Text>
    </Marked>
  );
}

function SubTitle({ subtitle, subtitleStyle, subtitleHasBadge }: HeaderItem) {
  const styles = useStyles(headerStyles);
  if (!subtitle) return null;
  return (
    <Marked count={subtitleHasBadge}>
      <Text
        i18n
        numberOfLines={1}
        ellipsizeMode="tail"
        accessibilityLabel="header_text_subtitle"
        style={[styles.subtitle, subtitleStyle]}
      >
        {subtitle}
      </Text>
    </Marked>
  );
}

function Parts({ item }: { item: HeaderItem }) {
  return (
    <>
      <Loading {...item} />
      <Icon {...item} />
      <Title {...item} />
      <SubTitle {...item} />
    </>
  );
}

interface CenterProps {
  item?: HeaderItem;
  hasButtons: boolean;
  /** What the wider button with a text takes, which a title would run into. */
  textWidth: number;
}

/** Stands in the middle of the bar, however wide the buttons are. */
export function Center({ item, hasButtons, textWidth }: CenterProps) {
  const styles = useStyles(headerStyles);
  if (!item) return null;
  return (
    <View
      style={[
        styles.center,
        hasButtons && styles.besideButtons,
        textWidth > 0 && { paddingHorizontal: textWidth },
        item.style,
      ]}
    >
      <Parts item={item} />
    </View>
  );
}

const NAMES = new Map<unknown, string>([[images.IC_ARROW_LEFT, "Назад"]]);

function nameOf({ text, icon, "aria-label": name }: HeaderItem): string | undefined {
  if (name || text) return name;
  return NAMES.get(icon);
}

interface ActionBtnProps {
  item?: HeaderItem;
  accessibilityLabel: string;
  onTextWidth(width: number): void;
}

export function ActionBtn({ item, accessibilityLabel, onTextWidth }: ActionBtnProps) {
  const styles = useStyles(headerStyles);
  if (!item) return <View style={styles.side} />;
  const { onAction } = item;
  return (
    <Button
      disabled={!onAction}
      aria-label={nameOf(item)}
      accessibilityLabel={item.accessibilityLabel ?? accessibilityLabel}
      style={[styles.side, styles.button]}
      onLayout={
        item.text
          ? ({ nativeEvent }) => onTextWidth(nativeEvent.layout.width - styles.button.paddingHorizontal / 2)
          : undefined
      }
      onAction={() => {
        Keyboard.dismiss();
        requestAnimationFrame(() => onAction?.());
      }}
    >
      <Parts item={item} />
    </Button>
  );
}

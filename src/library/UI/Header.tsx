import { type ReactNode, type Ref, useState } from "react";
import {
  type ImageStyle,
  Keyboard,
  type Text as PlainText,
  type StyleProp,
  type TextStyle,
  useWindowDimensions,
  type ViewStyle,
} from "react-native";
import { al } from "@/library/al";
import { type ColorKey, type ColorMap, images, type StyleFactory, useStyles, useThemeColors } from "@/library/theme";
import { ActivityIndicator } from "./ActivityIndicator";
import { BadgeDot } from "./Badge";
import { Button, useNameCheck } from "./Button";
import { Image, type ImageProps, type ImageSource } from "./Image";
import { Text } from "./Text";
import { View } from "./View";

type Flag = boolean | number | string | null;

/** What one slot of the bar shows, from top to bottom. A part whose main field is missing is left out. */
export interface HeaderItem {
  loading?: boolean;
  loadingSize?: number;
  loadingColor?: ColorKey;
  loadingStyle?: StyleProp<ViewStyle>;

  icon?: ImageSource;
  iconStyle?: StyleProp<ImageStyle>;
  iconMode?: ImageProps["resizeMode"];
  /** "transparent" leaves the picture as it is. */
  iconColor?: ColorKey | "transparent";
  iconHasBadge?: Flag;

  /** In Russian; translated on render. */
  text?: string;
  textRef?: Ref<PlainText>;
  textStyle?: StyleProp<TextStyle>;
  textHasBadge?: Flag;

  subtitle?: string;
  subtitleStyle?: StyleProp<TextStyle>;
  subtitleHasBadge?: Flag;

  /** Only for side items. */
  onAction?(): void;
  /** Only for side items, for automated tests. */
  accessibilityLabel?: string;
  /** Name of an icon without a text, for screen readers. */
  "aria-label"?: string;
  /** Only for the centre item. */
  style?: StyleProp<ViewStyle>;
}

export interface HeaderProps {
  leftItem?: HeaderItem;
  centerItem?: HeaderItem;
  rightItem?: HeaderItem;
  /** Leaves room for the status bar. */
  statusBar?: boolean;
  noBorder?: boolean;
  /** Fades the bar in and out; it keeps its place in the layout. */
  isShow?: boolean;
  /** Fade-in duration in milliseconds. */
  durationLate?: number;
  style?: StyleProp<ViewStyle>;
  /** Style of the bar itself. */
  styleLate?: StyleProp<ViewStyle>;
  /** For automated tests. The left item is named after it, too. */
  accessibilityLabel?: string;
  /** Drawn below the bar; doesn't fade with it. */
  footerComponent?(): ReactNode;
}

/** The bar at the top of a screen. */
export function Header({
  leftItem,
  centerItem,
  rightItem,
  statusBar = true,
  noBorder = false,
  isShow = true,
  durationLate = 300,
  style,
  styleLate,
  accessibilityLabel,
  footerComponent,
}: HeaderProps) {
  const styles = useStyles(createStyles);
  const [leftWidth, setLeftWidth] = useState(0);
  const [rightWidth, setRightWidth] = useState(0);
  const sideWidth = Math.max(leftItem ? leftWidth : 0, rightItem ? rightWidth : 0);
  return (
    <>
      <View
        statusBar={statusBar}
        statusBarIos={statusBar}
        accessibilityLabel={accessibilityLabel}
        style={[styles.box, style]}
      >
        <View
          late
          isShow={isShow}
          duration={durationLate}
          accessibilityLabel="header_view"
          style={[styles.bar, noBorder && styles.noBorder, styleLate]}
        >
          <Center item={centerItem} hasButtons={Boolean(leftItem || rightItem)} sideWidth={sideWidth} />
          <ActionBtn
            item={leftItem}
            accessibilityLabel={accessibilityLabel ? al(accessibilityLabel, "close") : "header_btn_left"}
            onWidth={setLeftWidth}
          />
          {!centerItem && <View style={styles.space} />}
          <ActionBtn item={rightItem} accessibilityLabel="header_btn_right" onWidth={setRightWidth} />
        </View>
      </View>
      {footerComponent?.()}
    </>
  );
}

const colorOf = (colors: Partial<Record<string, string>>, key: string) => colors[key];

function Marked({ count, children }: { count: HeaderItem["iconHasBadge"]; children: ReactNode }) {
  const styles = useStyles(createStyles);
  return (
    <View style={styles.part}>
      {children}
      {count ? <BadgeDot isShow /> : null}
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
  const styles = useStyles(createStyles);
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

function Title({ text, textRef, textStyle, textHasBadge, isHeading }: HeaderItem & { isHeading?: boolean }) {
  const styles = useStyles(createStyles);
  if (!text) return null;
  return (
    <Marked count={textHasBadge}>
      <Text
        i18n
        ref={textRef}
        // Android's screen reader goes to nothing else.
        accessible={textRef ? true : undefined}
        heading={isHeading ? 1 : undefined}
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
  const styles = useStyles(createStyles);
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

function Parts({ item, isHeading }: { item: HeaderItem; isHeading?: boolean }) {
  return (
    <>
      <Loading {...item} />
      <Icon {...item} />
      <Title {...item} isHeading={isHeading} />
      <SubTitle {...item} />
    </>
  );
}

interface CenterProps {
  item?: HeaderItem;
  hasButtons: boolean;
  /** Width of the wider button, which the title has to keep clear of. */
  sideWidth: number;
}

/** Centred in the bar, however wide the buttons are. */
function Center({ item, hasButtons, sideWidth }: CenterProps) {
  const styles = useStyles(createStyles);
  const { width } = useWindowDimensions();
  if (!item) return null;
  return (
    <View style={[styles.center, hasButtons && { paddingHorizontal: Math.max(width / 10, sideWidth) }, item.style]}>
      <Parts item={item} isHeading />
    </View>
  );
}

const NAMES = new Map<unknown, string>([
  [images.IC_ARROW_LEFT, "Назад"],
  [images.IC_CLOSE, "Закрыть"],
  [images.IC_CLOSE_BOLD, "Закрыть"],
  [images.IC_CLOSE_SCREEN, "Закрыть"],
  [images.IC_SHARE, "Поделиться"],
  [images.IC_SHARE_BOLD, "Поделиться"],
  [images.IC_SEARCH, "Поиск"],
  [images.IC_FILTER, "Фильтр"],
  [images.IC_PHONE, "Позвонить"],
]);

/** Usual icons have names of their own. The badge is told, too. */
function nameOf({ text, icon, iconHasBadge, "aria-label": given }: HeaderItem): string | undefined {
  const name = given || text ? given : NAMES.get(icon);
  return name && iconHasBadge ? `${name}, есть новое` : name;
}

interface ActionBtnProps {
  item?: HeaderItem;
  accessibilityLabel: string;
  onWidth(width: number): void;
}

function ActionBtn({ item, accessibilityLabel, onWidth }: ActionBtnProps) {
  const styles = useStyles(createStyles);
  const name = item && nameOf(item);
  useNameCheck(Boolean(item?.onAction && !item.text && !name), item?.accessibilityLabel ?? accessibilityLabel);
  if (!item) return <View style={styles.side} />;
  const { onAction } = item;
  return (
    <Button
      disabled={!onAction}
      aria-label={name}
      accessibilityLabel={item.accessibilityLabel ?? accessibilityLabel}
      style={[styles.side, styles.button]}
      onLayout={({ nativeEvent }) => onWidth(nativeEvent.layout.width - styles.button.paddingHorizontal / 2)}
      onAction={() => {
        Keyboard.dismiss();
        requestAnimationFrame(() => onAction?.());
      }}
    >
      <Parts item={item} />
    </Button>
  );
}

const BAR_HEIGHT = 44;

const createStyles = (({ color, constants, simple }) => {
  const { fontSize, fontWeight, indent } = simple;
  const height = constants?.topBarHeight || BAR_HEIGHT;
  return {
    box: { backgroundColor: color.BACKGROUND_HEADER_CONTRAST },
    bar: {
      height,
      flexDirection: "row",
      alignItems: "center",
      justifyContent: "space-between",
      borderBottomWidth: 0.5,
      borderBottomColor: color.GRAY_BORDER,
    },
    noBorder: { borderBottomWidth: 0 },
    space: { flex: 1, height },
    side: { minHeight: height, alignItems: "center", justifyContent: "center" },
    // Leaves room for the title between two buttons with long texts.
    button: { maxWidth: "36%", paddingHorizontal: indent.l },
    center: {
      position: "absolute",
      left: 0,
      right: 0,
      minHeight: height,
      alignItems: "center",
      justifyContent: "center",
    },
    part: { maxWidth: "100%" },
    icon: { width: 16, height: 20 },
    title: { fontSize: fontSize.normal, fontWeight: fontWeight.semibold, color: color.TEXT_HEADER },
    subtitle: { fontSize: fontSize.mini, fontWeight: fontWeight.regular, color: color.TEXT_HEADER_SUBTITLE },
  };
}) satisfies StyleFactory;

import { memo, type ReactNode, useState } from "react";
import {
  type StyleProp,
  type TextStyle,
  useWindowDimensions,
  View,
  type ViewProps,
  type ViewStyle,
} from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { MotionView } from "@/platform/MotionView";
import { Button } from "../Button";
import { type Gap, sizeOf } from "../Separator";
import { Skeleton, useSkeleton } from "../Skeleton";
import { type KitTextProps, Text } from "../Text";
import { testLabel } from "../testLabel";
import { Gallery, type GalleryItem, type GalleryProps } from "./Gallery";

export interface ListingAutoCardProps {
  galleryItems?: readonly GalleryItem[];
  /** Formatted texts. */
  name?: string;
  price?: string;
  pricePrefix?: string;
  characterstics?: readonly Characteristic[];
  renderFooter?: ReactNode;
  renderGalleryChild?: ReactNode;
  /** Over the whole card. */
  renderExtra?: ReactNode;
  onPress?(): void;
  onSlideChange?(): void;
  accessibilityLabel?: string;
  style?: StyleProp<ViewStyle>;
}

const PHOTO_RATIO = 0.66;
const PRESSED_SCALE = 0.95;
const PRESS = { of: ["transform"], duration: 150 } as const;

/** A car in a list. It is memoized, so pass stable props. */
export const ListingAutoCard = memo((props: ListingAutoCardProps) => {
  const { galleryItems = [], name, price, characterstics, renderFooter, onPress } = props;
  const styles = useStyles(createStyles);
  const { width } = useWindowDimensions();
  const [isPressed, setPressed] = useState(false);
  const photos = galleryItems.length;

  const press = onPress && {
    activeOpacity: 1,
    onAction: () => onPress(),
    onPressIn: () => setPressed(true),
    onPressOut: () => setPressed(false),
  };
  const decorate: GalleryProps["itemDecorator"] =
    press &&
    (({ index, children }) => (
      <Button
        {...press}
        style={styles.fill}
        // By keyboard one scrolls the photos and opens the car by its text.
        focusable={false}
        aria-label={photos > 1 ? `${name ?? ""}, фото ${index + 1} из ${photos}` : name}
      >
        {children}
      </Button>
    ));
  const texts = (
    <Content style={styles.body}>
      {name ? <Title title={name} /> : null}
      {price ? <Price price={price} prefix={props.pricePrefix} /> : null}
      {characterstics ? <Characteristics items={characterstics} /> : null}
    </Content>
  );
  const footer = renderFooter ? (
    <View style={styles.end}>
      <Footer>{renderFooter}</Footer>
    </View>
  ) : null;
  return (
    <MotionView
      {...testLabel(props.accessibilityLabel)}
      style={[props.style, { transform: [{ scale: isPressed ? PRESSED_SCALE : 1 }] }, styles.card]}
      transition={PRESS}
    >
      <Gallery
        itemWidth={width}
        itemHeight={width * PHOTO_RATIO}
        items={galleryItems}
        showIndicator={photos > 1}
        itemDecorator={decorate}
        aria-label={name}
        onSlideChange={props.onSlideChange}
      >
        {props.renderGalleryChild}
      </Gallery>
      {press ? (
        <>
          <Button {...press} style={styles.pressable}>
            {texts}
          </Button>
          {/* It has buttons of its own, so it is none for screen readers. */}
          {footer && (
            <Button {...press} accessible={false} role="none" focusable={false}>
              {footer}
            </Button>
          )}
        </>
      ) : (
        <>
          {texts}
          {footer}
        </>
      )}
      {props.renderExtra}
    </MotionView>
  );
});

export const Title = memo(({ title }: { title: string }) => {
  const styles = useStyles(createStyles);
  return <Line style={styles.title}>{title}</Line>;
});

interface PriceProps {
  /** Formatted text. */
  price: string;
  prefix?: string;
}

export const Price = memo(({ price, prefix }: PriceProps) => {
  const styles = useStyles(createStyles);
  const { enabled } = useSkeleton();
  return (
    <Line style={styles.price}>
      {prefix && !enabled ? <Text style={styles.pricePrefix}>{`${prefix} `}</Text> : null}
      {price}
    </Line>
  );
});

export interface Characteristic {
  id: string;
  content?: string;
  /** A highlighted word after the value. */
  label?: string;
}

export const CharacteristicItem = memo(({ content, label }: Omit<Characteristic, "id">) => {
  const styles = useStyles(createStyles);
  const value = <Line style={[styles.characteristicText, !label && styles.half]}>{content || "—"}</Line>;
  if (!label) return value;
  return (
    <View style={[styles.half, styles.characteristicRow]}>
      {content ? value : null}
      <Line style={styles.characteristicLabel}>{label}</Line>
    </View>
  );
});

const CELLS = [0, 1, 2, 3];
const PLACEHOLDERS = ["w".repeat(25), "w".repeat(10)];

/** Four facts, two in a row. */
export const Characteristics = memo(({ items }: { items: readonly Characteristic[] }) => {
  const styles = useStyles(createStyles);
  const { enabled } = useSkeleton();
  return (
    <View style={enabled ? styles.placeholders : styles.characteristics}>
      {enabled
        ? PLACEHOLDERS.map((text) => <CharacteristicItem key={text} content={text} />)
        : CELLS.map((cell) => (
            <CharacteristicItem key={cell} content={items[cell]?.content} label={items[cell]?.label} />
          ))}
    </View>
  );
});

interface ActionButtonProps {
  onPress?(): void;
  children?: ReactNode;
  "aria-label"?: string;
}

export const FooterActionButton = memo(({ onPress, children, "aria-label": name }: ActionButtonProps) => {
  const styles = useStyles(createStyles);
  const { enabled } = useSkeleton();
  if (enabled) return <Skeleton.View width={FOOTER_HEIGHT} height={FOOTER_HEIGHT} />;
  return (
    <Button aria-label={name} style={styles.footerButton} onAction={onPress}>
      {children}
    </Button>
  );
});

interface FooterTextProps {
  children?: ReactNode;
  /** Shrinks to leave room for its neighbours. */
  shrink?: boolean;
}

export const FooterText = memo(({ children, shrink = true }: FooterTextProps) => {
  const styles = useStyles(createStyles);
  return <Line style={[styles.footerText, shrink && styles.shrinking]}>{children}</Line>;
});

const Row = memo(({ children }: { children?: ReactNode }) => {
  const styles = useStyles(createStyles);
  return <View style={styles.footer}>{children}</View>;
});

/** The last row of the card. */
export const Footer = Object.assign(Row, { ActionButton: FooterActionButton, Text: FooterText });

interface ContentProps extends ViewProps {
  gap?: Gap;
}

/** A column with gaps. */
export function Content({ gap = "s", style, ...rest }: ContentProps) {
  return <View {...rest} style={[{ gap: sizeOf(gap) }, style]} />;
}

interface LineProps extends KitTextProps {
  style?: StyleProp<TextStyle>;
}

/** One line of text with an ellipsis; while the list loads, a placeholder of its length. */
function Line(props: LineProps) {
  const styles = useStyles(createStyles);
  const { enabled } = useSkeleton();
  const text = <Text numberOfLines={1} ellipsizeMode="tail" {...props} skeleton={enabled} />;
  return enabled ? <View style={styles.lineBox}>{text}</View> : text;
}

export const FOOTER_HEIGHT = 24;

const createStyles = (({ color, simple }) => {
  const { borderRadius, fontFamily, fontSize, fontWeight, indent, lineHeight } = simple;
  const characteristic = { flexShrink: 1, fontSize: fontSize.s, lineHeight: lineHeight.s };
  return {
    card: { backgroundColor: color.WHITE, borderRadius: borderRadius.l, overflow: "hidden" },
    // Keeps the focus ring within the card.
    pressable: { outlineOffset: -3 },
    body: { paddingHorizontal: indent.l, paddingVertical: indent.s },
    end: { paddingHorizontal: indent.l, paddingBottom: indent.s },
    title: { fontSize: fontSize.m, lineHeight: lineHeight.m, color: color.TEXT },
    price: { fontSize: fontSize.l, lineHeight: lineHeight.l, fontWeight: fontWeight.semibold, color: color.TEXT },
    pricePrefix: { fontSize: fontSize.m, fontWeight: fontWeight.semibold, color: color.TEXT },
    characteristics: { flexDirection: "row", flexWrap: "wrap", rowGap: indent.xs },
    placeholders: { gap: indent.xs },
    half: { width: "50%", paddingRight: indent.xs },
    characteristicRow: { flexDirection: "row", alignItems: "center", gap: indent.xs },
    characteristicText: { ...characteristic, color: color.GRAY_DEEP },
    characteristicLabel: { ...characteristic, color: color.GREEN, fontFamily: fontFamily.RUVudoZezeZezizive },
    lineBox: { flexDirection: "row" },
    footer: { flexDirection: "row", alignItems: "center", gap: indent.xs, height: FOOTER_HEIGHT },
    footerText: { fontSize: fontSize.xs, lineHeight: lineHeight.xs, color: color.GRAY_DEEP },
    shrinking: { flexShrink: 1 },
    // The touch area is 8 points larger on each side than the space taken in the layout.
    footerButton: {
      width: FOOTER_HEIGHT + 2 * indent.s,
      height: FOOTER_HEIGHT + 2 * indent.s,
      margin: -indent.s,
      alignItems: "center",
      justifyContent: "center",
    },
    fill: { width: "100%", height: "100%" },
  };
}) satisfies StyleFactory;

/*
 * Draws a car's card: photos as wide as the window on top, the texts and footer below them, and
 * the caller's extra content last. The photos and the text are separate buttons that share one set
 * of press handlers and one pressed state, so touching either shrinks the whole card. Without
 * onPress neither is wrapped in a button.
 */
import { memo, type ReactNode, useState } from "react";
import { type StyleProp, useWindowDimensions, type ViewStyle } from "react-native";
import { useStyles } from "@/library/theme";
import { Button } from "../../../Button";
import { testLabel } from "../../../testLabel";
import { AutoCard } from "./AutoCard";
import { type Characteristic, Characteristics } from "./Characteristics";
import { Content } from "./Content";
import { Footer } from "./Footer";
import { Gallery, type GalleryItem, type GalleryProps } from "./Gallery";
import { cardStyles } from "./styles";
import { Price, Title } from "./texts";

export interface ListingAutoCardProps {
  galleryItems?: readonly GalleryItem[];
  /** Texts as they are shown. */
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

/**
 * Height of the photos as a share of the window's width: a window 400 points wide gives photos 264
 * points high.
 */
const PHOTO_RATIO = 0.66;
const PRESSED_SCALE = 0.95;
const PRESS = { of: ["transform"], duration: 150 } as const;

/** A car in a list. It is drawn again only when one of its properties changes, so give it lasting ones. */
export const ListingAutoCard = memo((props: ListingAutoCardProps) => {
  const { galleryItems = [], name, price, characterstics, renderFooter, onPress } = props;
  const styles = useStyles(cardStyles);
  const { width } = useWindowDimensions();
  const [isPressed, setPressed] = useState(false);
  const photos = galleryItems.length;

  // Stays undefined without onPress, which switches off both the decorator and the button around
  // the text.
  const press = onPress && {
    activeOpacity: 1,
    onAction: () => onPress(),
    onPressIn: () => setPressed(true),
    onPressOut: () => setPressed(false),
  };
  // Gives every slide its own button and spoken name. The index counts from 0, so the first of
  // three photos reads "name, фото 1 из 3"; a lone photo reads as the name alone.
  const decorate: GalleryProps["itemDecorator"] =
    press &&
    (({ index, children }) => (
      <Button
        {...press}
        style={styles.fill}
        // Keys scroll the photos and open the car by its text.
        focusable={false}
        aria-label={photos > 1 ? `${name ?? ""}, фото ${index + 1} из ${photos}` : name}
      >
        {children}
      </Button>
    ));
  // An empty name or price leaves out its line, but an empty array of characteristics is truthy
  // and still draws Characteristics.
  const content = (
    <Content style={styles.body}>
      {name ? <Title title={name} /> : null}
      {price ? <Price price={price} prefix={props.pricePrefix} /> : null}
      {characterstics ? <Characteristics items={characterstics} /> : null}
      {renderFooter ? <Footer>{renderFooter}</Footer> : null}
    </Content>
  );
  // The caller's style comes first in the array, so the press scale and the card's background,
  // corners and clipping win over it.
  return (
    <AutoCard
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
        // Phones would hide the footer's buttons from screen readers, which open the car by its photo.
        <Button {...press} accessible={false} style={styles.pressable}>
          {content}
        </Button>
      ) : (
        content
      )}
      {props.renderExtra}
    </AutoCard>
  );
});

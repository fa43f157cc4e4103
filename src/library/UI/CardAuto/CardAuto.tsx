import { memo, type ReactNode, type RefObject, useEffect, useRef, useState } from "react";
import { useWindowDimensions } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { device } from "@/platform/device";
import { MotionView } from "@/platform/MotionView";
import { Button } from "../Button";
import { Dots } from "../Dots";
import type { ImageSource } from "../Image";
import { Tag } from "../Tag";
import { Text } from "../Text";
import { View } from "../View";
import { Price } from "./Price";
import { NotPublished, PhotoStrip, PhotoWave } from "./photos";

export interface CardAutoLabel {
  id?: string;
  icon?: ImageSource;
  title?: string;
  textColor?: string;
  color?: string;
}

export interface CardAutoPhoto {
  id: string;
  source?: { uri?: string; isDummy?: boolean };
  /** There is no photo: shows a drawn car. */
  isDummy?: boolean;
}

export interface CardAutoProps {
  idCar?: string;
  name?: string;
  photoList?: readonly CardAutoPhoto[];
  /** Formatted, without the currency. */
  price?: string;
  creditPrice?: string;
  mileage?: string;
  engine?: string;
  city?: string;
  /** Tags on the photo. */
  label?: CardAutoLabel | null;
  commentReview?: CardAutoLabel | null;
  /** Tags under the characteristics. */
  bages?: readonly CardAutoLabel[];
  accessibilityLabel?: string;
  /** Drawn in the photo's top right corner. */
  renderSpecialComponent?(): ReactNode;
  renderBottomLeftCornerComponent?(): ReactNode;
  onAction?(idCar?: string): void;
  onPressCredit?(idCar?: string): void;
  onSlideChange?(): void;
  isDummy?: boolean;
  isNewBadge?: boolean;
  isPublished?: boolean;
  /** Takes its size from its own width instead of the window's. */
  isResize?: boolean;
  isSimilarCarsCard?: boolean;
  /** Not drawn itself; a change re-renders the card, and with it its corners. */
  isFavorites?: boolean;
}

/** Props of everything on the card that opens the car. */
export interface CardPress {
  activeOpacity: number;
  onAction(): void;
  onPressIn(): void;
  onPressOut(): void;
}

const MOST_DOTS = 14;
/** What the tag leaves free of the photo's width, for the heart. */
const CORNER = 52;
const PRESS_MS = 150;
const NO_PHOTO = [{ id: "dummy1" }];

const lookOf = ({ icon, title, textColor, color }: CardAutoLabel) => ({
  icon,
  text: title,
  textColor,
  backgroundColor: color,
  iconSize: 12,
});

/**
 * A car in a list. It is memoized: new texts appear only together with a change of its tags or of `isFavorites`, but
 * presses always use the latest props.
 */
export function CardAuto(props: CardAutoProps) {
  const latest = useRef(props);
  useEffect(() => {
    latest.current = props;
  });
  // A card keeps the size that it begins with.
  const { width } = useWindowDimensions();
  return <Card key={`${props.idCar}_${width}`} {...props} latest={latest} />;
}

const Card = memo(
  DrawnCard,
  (before, now) =>
    before.isFavorites === now.isFavorites && before.commentReview === now.commentReview && before.label === now.label,
);

function DrawnCard(props: CardAutoProps & { latest: RefObject<CardAutoProps> }) {
  const { latest, name, photoList = NO_PHOTO, label, commentReview, bages, isDummy, isPublished } = props;
  const { isResize = true, isSimilarCarsCard, mileage, engine, accessibilityLabel } = props;
  const styles = useStyles(createStyles);
  const [indexImg, setIndexImg] = useState(0);
  const [isLoadFirstPhoto, setIsLoadFirstPhoto] = useState(false);
  const [isPressed, setPressed] = useState(false);
  const [isMeasured, setMeasured] = useState(!isResize);
  const [size, setSize] = useState(() => {
    const { width } = device.window();
    return { widthCard: getCardWidth(width), heightPhotoCard: isSimilarCarsCard ? 0 : getPhotoHeight(width) };
  });

  const btnProps: CardPress = {
    activeOpacity: 1,
    onAction: () => latest.current.onAction?.(latest.current.idCar),
    onPressIn: () => setPressed(!isDummy),
    onPressOut: () => setPressed(false),
  };
  const measure = (width: number) => {
    setMeasured(true);
    setSize({ widthCard: getCardWidth(width), heightPhotoCard: getPhotoHeight(width) });
  };
  const turn = (index: number) => {
    if (index === indexImg) return;
    setIndexImg(index);
    latest.current.onSlideChange?.();
  };

  return (
    <View
      accessibilityLabel={accessibilityLabel}
      style={styles.card}
      onLayout={isMeasured ? undefined : ({ nativeEvent: { layout } }) => measure(layout.width)}
    >
      <MotionView
        style={{ transform: [{ scale: isPressed ? 0.95 : 1 }] }}
        transition={{ of: ["transform"], duration: PRESS_MS }}
      >
        <View style={styles.photoBlock}>
          <PhotoStrip
            {...size}
            photoList={photoList}
            indexImg={indexImg}
            name={name}
            isDummy={isDummy}
            isOpen={isLoadFirstPhoto && isPublished === true}
            btnProps={btnProps}
            setIsLoadFirstPhoto={() => setIsLoadFirstPhoto(true)}
            onPage={turn}
          />
          <PhotoWave isShow={!isLoadFirstPhoto && !isDummy} />
          {photoList.length > 1 && isLoadFirstPhoto ? (
            <View pointerEvents="none" style={styles.dots}>
              <Dots length={Math.min(photoList.length, MOST_DOTS)} currentIndex={indexImg} />
            </View>
          ) : null}
          {label ? (
            <Tag
              {...lookOf(label)}
              accessibilityLabel={`cardauto_label_${label.id}`}
              containerStyle={[styles.label, { maxWidth: size.widthCard - CORNER }]}
            />
          ) : null}
          {commentReview ? (
            <Tag {...lookOf(commentReview)} icon={undefined} containerStyle={styles.commentReview} />
          ) : null}
          {props.renderBottomLeftCornerComponent ? (
            <View pointerEvents="none" style={styles.bottomLeftCorner}>
              {props.renderBottomLeftCornerComponent()}
            </View>
          ) : null}
          <NotPublished isShow={!isPublished && !isDummy} pointerEvents="none" />
          {props.renderSpecialComponent ? (
            <View style={styles.topRightCorner}>{props.renderSpecialComponent()}</View>
          ) : null}
        </View>
        {/* The payment is a button in it. Screen readers and the keyboard open the car by its photo. */}
        <Button {...btnProps} accessible={false} role="none" focusable={false} style={styles.content}>
          <View style={styles.nameRow}>
            <Text
              numberOfLines={1}
              ellipsizeMode="tail"
              isDummy={isDummy}
              dummyStyle={styles.nameDummy}
              style={styles.name}
            >
              {name}
            </Text>
            {props.isNewBadge ? <View style={styles.newBadge} /> : null}
          </View>
          <Price
            price={props.price}
            creditPrice={props.creditPrice}
            isDummy={isDummy}
            accessibilityLabel={accessibilityLabel}
            onPressCredit={props.onPressCredit ? () => latest.current.onPressCredit?.(latest.current.idCar) : undefined}
          />
          <Text
            numberOfLines={1}
            ellipsizeMode="tail"
            isDummy={isDummy}
            style={[styles.characteristics, isSimilarCarsCard && styles.note]}
          >
            {`${mileage ?? ""}${engine ? `, ${engine.trimEnd()}` : ""}`}
          </Text>
          {bages?.length ? (
            <View style={styles.badges}>
              {bages.map((badge) => (
                <Tag key={badge.id} {...lookOf(badge)} containerStyle={styles.badge} />
              ))}
            </View>
          ) : null}
          <Text style={styles.city}>{props.city}</Text>
        </Button>
      </MotionView>
    </View>
  );
}

const MARGINS = 32;

/** The photo's size in the design. */
const DRAWN = { width: 343, height: 216 };

/** Size of the photo for a given width. */
const getCardWidth = (width: number): number => Math.trunc(width - MARGINS);
const getPhotoHeight = (width: number): number => Math.trunc((width / DRAWN.width) * DRAWN.height);

const createStyles = (({ color, simple }) => {
  const { fontSize, fontWeight, indent, borderRadius } = simple;
  const small = { fontSize: fontSize.medium, color: color.TEXT };
  return {
    card: { marginBottom: 27 },
    photoBlock: {
      marginHorizontal: indent.l,
      borderRadius: borderRadius.normal,
      overflow: "hidden",
      backgroundColor: color.IMAGE_DUMMY,
    },
    dots: { position: "absolute", left: 0, right: 0, bottom: indent.s, alignItems: "center" },
    label: { position: "absolute", left: indent.s, top: indent.s },
    commentReview: { position: "absolute", left: indent.s, top: 40, maxWidth: "80%" },
    bottomLeftCorner: { position: "absolute", left: indent.s, bottom: indent.s },
    topRightCorner: { position: "absolute", right: 0, top: 0 },
    content: { marginHorizontal: indent.l },
    nameRow: { flexDirection: "row", justifyContent: "flex-start" },
    name: {
      flexShrink: 1,
      marginTop: indent.s,
      fontSize: fontSize.normal,
      fontWeight: fontWeight.semibold,
      color: color.TEXT,
    },
    nameDummy: { flexGrow: 1 },
    newBadge: {
      width: 8,
      height: 8,
      marginTop: 12,
      marginLeft: indent.xs,
      borderRadius: 4,
      backgroundColor: color.NOTIFY,
    },
    characteristics: { ...small, minWidth: 69, marginTop: indent.s },
    note: { color: color.TERTIARY_TEXT },
    badges: {
      flexDirection: "row",
      flexWrap: "wrap",
      marginTop: indent.xs,
      // Compensates for the margin of the last tag in a row.
      marginRight: -indent.s,
      borderRadius: borderRadius.normal,
      overflow: "hidden",
    },
    badge: { flexShrink: 1, marginTop: indent.xs, marginRight: indent.s },
    city: { ...small, marginTop: indent.s, color: color.TERTIARY_TEXT },
  };
}) satisfies StyleFactory;

import { memo, type RefObject, useEffect, useRef, useState } from "react";
import { useStyles } from "@/library/theme";
import { device } from "@/platform/device";
import { MotionView } from "@/platform/MotionView";
import { Button } from "../Button";
import { Dots } from "../Dots";
import { Tag } from "../Tag";
import { Text } from "../Text";
import { View } from "../View";
import { NotPublished } from "./NotPublished";
import { PhotoStrip } from "./PhotoStrip";
import { PhotoWave } from "./PhotoWave";
import { Price } from "./Price";
import { getCardWidth, getPhotoHeight } from "./sizes";
import { cardAutoStyles } from "./styles";
import type { CardAutoLabel, CardAutoProps, CardPress } from "./types";

const MOST_DOTS = 14;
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
 * A car in a list. Lists draw it again and again as they scroll, so it takes new texts only together with a change of
 * its tags or of the favourite mark; presses always act on the properties of the moment.
 */
export function CardAuto(props: CardAutoProps) {
  const latest = useRef(props);
  useEffect(() => {
    latest.current = props;
  });
  return <Card key={props.idCar} {...props} latest={latest} />;
}

const Card = memo(
  DrawnCard,
  (before, now) =>
    before.isFavorites === now.isFavorites && before.commentReview === now.commentReview && before.label === now.label,
);

function DrawnCard(props: CardAutoProps & { latest: RefObject<CardAutoProps> }) {
  const { latest, name, photoList = NO_PHOTO, label, commentReview, bages, isDummy, isPublished } = props;
  const { isResize = true, isSimilarCarsCard, mileage, engine, accessibilityLabel } = props;
  const styles = useStyles(cardAutoStyles);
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
            isOpen={isLoadFirstPhoto && isPublished === true && !isDummy}
            btnProps={btnProps}
            setIsLoadFirstPhoto={() => setIsLoadFirstPhoto(true)}
            onPage={turn}
          />
          <PhotoWave isShow={!isLoadFirstPhoto && !isDummy} btnProps={btnProps} />
          {photoList.length > 1 && isLoadFirstPhoto ? (
            <View pointerEvents="none" style={styles.dots}>
              <Dots length={Math.min(photoList.length, MOST_DOTS)} currentIndex={indexImg} />
            </View>
          ) : null}
          {label ? (
            <Tag {...lookOf(label)} accessibilityLabel={`cardauto_label_${label.id}`} containerStyle={styles.label} />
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
        <Button {...btnProps} style={styles.content}>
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

import { useRef, useState } from "react";
import { LayoutAnimation } from "react-native";
import { I } from "@/library/I";
import { type StyleFactory, useStyles } from "@/library/theme";
import { AnimatedBottomSheet, type BottomSheetHandle } from "@/library/UI/AnimatedBottomSheet";
import { Button } from "@/library/UI/Button";
import { Image } from "@/library/UI/Image";
import { SPRING_MS, springOf } from "@/library/UI/spring";
import { Text } from "@/library/UI/Text";
import { useTimer } from "@/library/UI/useTimer";
import { View } from "@/library/UI/View";
import { MotionView } from "@/platform/MotionView";
import { useBackKey } from "@/platform/navigator/useBackKey";
import { forDensity } from "@/platform/pictures";
import { Platform } from "@/services/Platform";
import type { RatingProps } from "../RatingScreen";
import { type Outcome, outcomeOf } from "../store";

const { DEFAULT, SAD, NEUTRAL, PEPPY, FUN, STAR, CHOSEN } = forDensity({
  DEFAULT: require("@/assets/source/rating/img_default_star.png"),
  SAD: require("@/assets/source/rating/img_sad.png"),
  NEUTRAL: require("@/assets/source/rating/img_neutral.png"),
  PEPPY: require("@/assets/source/rating/img_peppy.png"),
  FUN: require("@/assets/source/rating/img_fun_star.png"),
  STAR: require("@/assets/source/rating/ic_star.png"),
  CHOSEN: require("@/assets/source/rating/ic_select_star.png"),
});
/** By the number of stars. */
const FACES = [DEFAULT, SAD, SAD, NEUTRAL, PEPPY, FUN];
const STARS = [1, 2, 3, 4, 5];

const FADE = { of: ["opacity"], duration: 160 } as const;
const PULSE_MS = 50;
const shrink = { of: ["transform"], duration: PULSE_MS } as const;
const spring = { of: ["transform"], duration: SPRING_MS, curve: springOf(100) } as const;

type StarsProps = Pick<
  RatingProps,
  "threshold" | "store" | "onCloseRating" | "onRecallLater" | "onOpenFeedback" | "onOpenStore"
>;

/** Asks for a rating of one to five stars, and offers what follows from it. */
export function Stars({ threshold, store, onCloseRating, onRecallLater, onOpenFeedback, onOpenStore }: StarsProps) {
  const styles = useStyles(createStyles);
  const sheet = useRef<BottomSheetHandle>(null);
  const [rating, setRating] = useState(0);
  const [isRefused, setRefused] = useState(false);
  const [isPulsing, setPulsing] = useState(false);
  const pulse = useTimer();

  const close = () => sheet.current?.handleClose();
  useBackKey(() => {
    close();
    return true;
  });
  const choose = (stars: number) => {
    if (rating === 0) LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut);
    setRating(stars);
    setPulsing(true);
    pulse.start(() => setPulsing(false), PULSE_MS);
  };
  const refuse = () => {
    setRefused(true);
    close();
  };
  const beat = {
    style: { transform: [{ scale: isPulsing ? 0.9 : 1 }] },
    transition: isPulsing ? shrink : spring,
  };

  const outcome = outcomeOf(rating, threshold, Boolean(store));
  const buttons =
    rating === 0
      ? [
          { text: "Больше не спрашивать", onAction: refuse },
          { text: "Напомнить позже", onAction: () => void onRecallLater() },
        ]
      : [
          { text: "Не хочу", onAction: close },
          outcome === "goodStore"
            ? { text: "Поставить оценку", onAction: () => void onOpenStore({ rating }) }
            : { text: "Написать отзыв", onAction: () => void onOpenFeedback({ rating }) },
        ];

  return (
    <AnimatedBottomSheet
      ref={sheet}
      onClose={() => void onCloseRating({ rating, isRefused })}
      renderChildren={() => (
        <View style={styles.content}>
          <MotionView {...beat}>
            <Image source={FACES[rating]} resizeMode="contain" style={styles.face} />
          </MotionView>
          <Text heading={1} style={styles.title}>
            {rating === 0 ? I.text(`Вам нравится ${Platform.appName}?`) : I.text("Спасибо за оценку!")}
          </Text>
          <View role="radiogroup" aria-label={I.text("Оценка")} style={styles.stars}>
            {STARS.map((star) => (
              <MotionView key={star} {...beat}>
                <Button
                  role="radio"
                  aria-checked={star === rating}
                  hitSlop={8}
                  aria-label={`${star} ${I.text("из")} 5`}
                  accessibilityLabel={`rating_star_${star}`}
                  onAction={() => choose(star)}
                >
                  <Image source={star <= rating ? CHOSEN : STAR} style={styles.star} />
                </Button>
              </MotionView>
            ))}
          </View>
          {rating > 0 && <Thanks outcome={outcome} storeTitle={store?.storeTitle} />}
          <View style={styles.buttons}>
            {buttons.map(({ text, onAction }, index) => (
              <Button
                simple
                key={text}
                text={text}
                style={styles.button}
                textStyle={[styles.label, index === 0 && styles.pale]}
                onAction={onAction}
              />
            ))}
          </View>
        </View>
      )}
    />
  );
}

/** One text for each outcome, all in the same place: they fade into each other. */
function Thanks({ outcome, storeTitle = "" }: { outcome: Outcome; storeTitle?: string }) {
  const styles = useStyles(createStyles);
  const texts: [Outcome, string][] = [
    ["badFeedback", "Нам очень жаль. Расскажите, что мы могли бы улучшить :)"],
    ["goodFeedback", "Спасибо, нам приятно. Расскажите, что мы могли бы улучшить :)"],
    ["goodStore", `Нам очень приятно! Оценить приложение в ${storeTitle}?`],
  ];
  return (
    <View style={styles.thanks}>
      {texts.map(([name, text]) => (
        <MotionView
          key={name}
          isInert={name !== outcome}
          style={[styles.thank, { opacity: name === outcome ? 1 : 0 }]}
          transition={FADE}
        >
          <Text i18n isTold={name === outcome} style={styles.thankText}>
            {text}
          </Text>
        </MotionView>
      ))}
    </View>
  );
}

const createStyles = (({ color, simple: { fontSize, fontWeight, indent, itemHeight, lineHeight } }) => ({
  content: { alignItems: "center", gap: indent.l, paddingHorizontal: indent.l, paddingTop: indent.s },
  face: { width: 100, height: 96 },
  title: { textAlign: "center", fontSize: fontSize.l, fontWeight: fontWeight.semibold, color: color.TEXT },
  stars: { flexDirection: "row", gap: indent.l },
  star: { width: 36, height: 36 },
  thanks: { alignSelf: "stretch", height: 48 },
  thank: { position: "absolute", inset: 0, justifyContent: "center" },
  thankText: { textAlign: "center", fontSize: fontSize.m, lineHeight: lineHeight.l, color: color.SECONDARY_TEXT },
  buttons: { flexDirection: "row", alignSelf: "stretch" },
  button: { flex: 1, minHeight: itemHeight.m, alignItems: "center", justifyContent: "center" },
  label: { textAlign: "center", fontSize: fontSize.s, fontWeight: fontWeight.medium, color: color.MAIN },
  pale: { color: color.TERTIARY_TEXT },
})) satisfies StyleFactory;

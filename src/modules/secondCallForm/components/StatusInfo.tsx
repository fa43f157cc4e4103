import { useEffect, useEffectEvent } from "react";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { Image } from "@/library/UI/Image";
import { Markdown } from "@/library/UI/Markdown";
import { Text } from "@/library/UI/Text";
import { View } from "@/library/UI/View";
import { MotionView } from "@/platform/MotionView";
import { Analytics } from "@/services/Analytics";

const PICTURES = {
  success: images.IMG_SUCCESS,
  warning: images.IMG_WARNING_CIRCLE,
  error: images.IMG_ERROR_CIRCLE,
};

interface StatusInfoProps {
  type: keyof typeof PICTURES;
  title: string;
  /** Markdown. */
  text?: string;
  btnText?: string;
  onAction?(): void;
}

/** Tells how it stands with the application, in place of the form. */
export function StatusInfo({ type, title, text, btnText, onAction }: StatusInfoProps) {
  const styles = useStyles(createStyles);
  const report = useEffectEvent(() => Analytics.sendEvent.secondCallLanding.shownDummyBlock({ info: type }));
  // biome-ignore lint/correctness/useExhaustiveDependencies: each type is reported
  useEffect(() => report(), [type]);
  return (
    <View late isShow style={styles.status}>
      <View>
        <Image source={PICTURES[type]} style={styles.picture} />
        {type === "success" ? <Sparks /> : null}
      </View>
      <Text i18n heading={2} style={styles.title}>
        {title}
      </Text>
      {text ? <Markdown style={{ text: styles.text }}>{text}</Markdown> : null}
      {btnText ? <Button main text={btnText} containerStyle={styles.button} onAction={onAction} /> : null}
    </View>
  );
}

const SPARKS = Array.from({ length: 12 }, (_, place) => ({
  angle: `${place * 30}deg`,
  distance: place % 2 ? 96 : 72,
  color: ["#17a131", "#f5b83d", "#2a6fdb", "#e5484d"][place % 4],
}));

/** They fly out of the picture once. */
function Sparks() {
  const styles = useStyles(createStyles);
  return SPARKS.map(({ angle, distance, color }) => {
    const at = (way: number) => [{ rotate: angle }, { translateY: -way }];
    return (
      <MotionView
        key={angle}
        aria-hidden
        style={[styles.spark, { backgroundColor: color }]}
        run={{
          delay: 1000,
          duration: 1350,
          frames: {
            "0%": { opacity: 0, transform: at(24) },
            "30%": { opacity: 1, transform: at(distance * 0.7) },
            "100%": { opacity: 0, transform: at(distance) },
          },
        }}
      />
    );
  });
}

const createStyles = (({ color, simple: { fontFamily, fontSize, fontWeight, indent, lineHeight } }) => ({
  status: { alignItems: "center", gap: indent.l },
  picture: { width: 88, height: 88 },
  spark: { position: "absolute", top: 40, left: 40, width: 8, height: 8, borderRadius: 4, opacity: 0 },
  title: {
    fontSize: fontSize.l,
    lineHeight: lineHeight.xl,
    fontWeight: fontWeight.semibold,
    textAlign: "center",
    color: color.TEXT,
  },
  text: {
    fontSize: fontSize.m,
    lineHeight: lineHeight.l,
    fontFamily: fontFamily.DOZaruDeduVudivod,
    textAlign: "center",
    color: color.SECONDARY_TEXT,
  },
  button: { alignSelf: "stretch", marginTop: indent.s },
})) satisfies StyleFactory;

import { useWindowDimensions, View } from "react-native";
import { I } from "@/library/I";
import { type StyleFactory, useStyles } from "@/library/theme";
import { HyperLink } from "@/library/UI/HyperLink";
import { Text } from "@/library/UI/Text";
import { MotionView } from "@/platform/MotionView";
import type { Slide } from "../slides";

/** Browsers snap by the style of the slide, phones by props of the row. */
const stop: object = { scrollSnapAlign: "start", scrollSnapStop: "always" };
const fadeIn = { of: ["opacity"], duration: 200 } as const;
const fadeOut = { of: ["opacity"], duration: 300 } as const;

interface SlideTextProps extends Slide {
  /** False while the slides move. */
  isShown: boolean;
  onOpenLink(address: string): void;
}

export function SlideText({ title, lines, isShown, onOpenLink }: SlideTextProps) {
  const styles = useStyles(createStyles);
  const { width } = useWindowDimensions();
  return (
    <MotionView
      isInert={!isShown}
      style={[stop, styles.slide, { width, opacity: isShown ? 1 : 0 }]}
      transition={isShown ? fadeIn : fadeOut}
    >
      <Text i18n heading={1} accessibilityLabel="onboarding_text_title" style={styles.title}>
        {title}
      </Text>
      {lines.map((line) => (
        <View key={line} style={styles.line}>
          <View style={styles.bullet} />
          <View style={styles.words}>
            <HyperLink text={I.text(line).replace("\n ", "\n")} style={styles.text} onPress={onOpenLink} />
          </View>
        </View>
      ))}
    </MotionView>
  );
}

const createStyles = (({ color, simple: { fontWeight, indent } }, { screenSize }) => {
  const isLarge = screenSize > 4.7;
  const lineHeight = isLarge ? 24 : 20;
  return {
    slide: {
      flexGrow: 1,
      justifyContent: "flex-end",
      gap: indent.s,
      paddingHorizontal: indent.xl,
      paddingBottom: isLarge ? 152 : 104,
    },
    title: {
      marginBottom: indent.xs,
      fontSize: isLarge ? 25 : 21,
      lineHeight: isLarge ? 28 : 25,
      fontWeight: fontWeight.semibold,
      color: color.TEXT,
    },
    line: { flexDirection: "row", gap: indent.m },
    bullet: { width: 6, height: 6, marginTop: lineHeight / 2 - 3, borderRadius: 3, backgroundColor: color.GREEN },
    words: { flex: 1 },
    text: { fontSize: isLarge ? 16 : 13, lineHeight, color: color.TEXT },
  };
}) satisfies StyleFactory;

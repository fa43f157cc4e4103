import { useState } from "react";
import { type StyleFactory, useStyles } from "@/library/theme";
import { FlatList } from "@/library/UI/FlatList";
import { Image } from "@/library/UI/Image";
import { LinearGradient } from "@/library/UI/LinearGradient";
import { Text } from "@/library/UI/Text";
import { View } from "@/library/UI/View";
import type { Advantage } from "../selectors/offers";

/** What speaks for a car of the marketplace itself. */
export function VeloraCarAdvantages({ banners }: { banners: readonly Advantage[] }) {
  const styles = useStyles(createStyles);
  if (banners.length === 0) return null;
  return (
    <FlatList
      horizontal
      // Nothing in it takes the focus, so that keys can scroll it only when it does.
      tabIndex={0}
      data={banners}
      style={styles.strip}
      contentContainerStyle={styles.list}
      renderItem={({ item }) => <Banner {...item} />}
    />
  );
}

/** Lines of a title and its description together. */
const LINES = 3;
const TITLE_LINES = 2;

function Banner({ title, description, icon, background }: Advantage) {
  const styles = useStyles(createStyles);
  const [titleLines, setTitleLines] = useState(TITLE_LINES);
  return (
    <View style={styles.banner}>
      <LinearGradient colors={background} start={TOP_LEFT} end={SLANTED} style={styles.gradient} />
      <Image source={icon} resizeMode="contain" style={styles.icon} />
      <Text
        numberOfLines={TITLE_LINES}
        ellipsizeMode="tail"
        style={styles.title}
        onLayout={({ nativeEvent: { layout } }) =>
          setTitleLines(Math.max(1, Math.round(layout.height / styles.title.lineHeight)))
        }
      >
        {title}
      </Text>
      <Text numberOfLines={LINES - titleLines} ellipsizeMode="tail" style={styles.description}>
        {description}
      </Text>
    </View>
  );
}

const TOP_LEFT = { x: 0, y: 0 };
/** The colours run downwards by 11 degrees. */
const SLANTED = { x: 1, y: 0.1908 };

const HEIGHT = 80;
const ICON = 100;

const createStyles = (({ color, simple, macro }) => {
  const { borderRadius, fontFamily, fontSize, fontWeight, indent, lineHeight } = simple;
  return {
    strip: { marginTop: indent.l },
    list: { paddingHorizontal: indent.l, gap: indent.s },
    banner: {
      width: 148,
      height: HEIGHT,
      paddingTop: indent.l,
      paddingLeft: indent.l,
      paddingRight: indent.m,
      borderRadius: borderRadius.l,
      overflow: "hidden",
    },
    gradient: macro.absoluteFillObject,
    icon: { position: "absolute", right: -13, top: (HEIGHT - ICON) / 2, width: ICON, height: ICON },
    title: {
      fontFamily: fontFamily.RUVudoZezeZezizive,
      fontWeight: fontWeight.semibold,
      fontSize: fontSize.s,
      lineHeight: lineHeight.s,
      color: color.WHITE,
    },
    description: { marginTop: indent.xxs, fontSize: fontSize.xs, lineHeight: lineHeight.xs, color: color.WHITE },
  };
}) satisfies StyleFactory;

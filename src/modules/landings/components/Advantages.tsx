import { View } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Image } from "@/library/UI/Image";
import { ScrollView } from "@/library/UI/ScrollView";
import { Text } from "@/library/UI/Text";
import type { Advantage } from "../content";

export function Advantages({ list }: { list: readonly Advantage[] }) {
  const styles = useStyles(createStyles);
  return (
    <ScrollView
      horizontal
      focusable
      role="group"
      aria-label="Преимущества"
      style={styles.row}
      contentContainerStyle={styles.cards}
    >
      {list.map(({ id, title, text, icon, image }, index) => (
        <View key={id ?? `card ${index}`} style={styles.card}>
          {icon ? <Image isFast source={image} resizeMode="cover" style={styles.icon} /> : null}
          <Text heading={2} style={styles.title}>
            {title}
          </Text>
          <Text style={styles.text}>{text}</Text>
        </View>
      ))}
    </ScrollView>
  );
}

const createStyles = (({ color, simple: { border, borderRadius, fontSize, fontWeight, indent, lineHeight } }) => ({
  row: { minHeight: 200, flexGrow: 0 },
  cards: { gap: indent.s, paddingHorizontal: indent.l },
  card: {
    width: 268,
    gap: indent.s,
    padding: indent.l,
    borderWidth: border.normal,
    borderColor: color.PALE_GRAY,
    borderRadius: borderRadius.normal,
  },
  icon: { width: 32, height: 32 },
  title: { fontSize: fontSize.m, lineHeight: lineHeight.m, fontWeight: fontWeight.semibold, color: color.MAIN },
  text: { fontSize: fontSize.s, lineHeight: lineHeight.s, color: color.DARK },
})) satisfies StyleFactory;

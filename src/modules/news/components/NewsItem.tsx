import { View } from "react-native";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { FadeImage } from "@/library/UI/FadeImage";
import { Text } from "@/library/UI/Text";
import { getDate, isDate } from "@/library/Utils/dates";
import { type NewsContent, type NewsRate, RateCode } from "../types";
import { Thumb } from "./Thumb";

interface NewsItemProps {
  data: NewsContent;
  rate?: NewsRate;
  isNew: boolean;
  onLikePress(): void;
  onDislikePress(): void;
  onNewsButtonPress(): void;
}

export function NewsItem({ data, rate, isNew, onLikePress, onDislikePress, onNewsButtonPress }: NewsItemProps) {
  const styles = useStyles(createStyles);
  const { title, text, image_url: picture, button_text: button, start_at: start, finish_at: finish } = data;
  const isOver = isDate(finish) && Date.parse(finish ?? "") < Date.now();
  const chosen = rate?.rate_code;
  const thumbs = [
    { code: RateCode.Like, name: "Нравится", onAction: onLikePress },
    { code: RateCode.Dislike, name: "Не нравится", onAction: onDislikePress },
  ];
  return (
    <View style={styles.card}>
      {picture ? <FadeImage source={{ uri: picture }} style={styles.picture} /> : null}
      <View style={styles.content}>
        <View style={styles.head}>
          {isNew ? <View accessible role="img" aria-label="Новое" style={styles.dot} /> : null}
          <Text heading={2} style={styles.title}>
            {title}
          </Text>
        </View>
        <Text style={styles.text}>{text}</Text>
        {button ? (
          <Button
            full
            disabled={isOver}
            text={isOver ? "Срок действия завершен" : button}
            containerStyle={styles.button}
            onAction={onNewsButtonPress}
          />
        ) : null}
      </View>
      <View style={styles.footer}>
        <Text style={styles.date}>{getDate(start, "DD MMMM, HH:mm")}</Text>
        {thumbs.map(({ code, name, onAction }) => (
          <Button
            key={code}
            aria-label={name}
            aria-pressed={chosen === code}
            disabled={Boolean(chosen)}
            style={[styles.thumb, chosen && chosen !== code ? styles.other : undefined]}
            onAction={onAction}
          >
            <Thumb isDown={code === RateCode.Dislike} isFilled={chosen === code} />
          </Button>
        ))}
      </View>
    </View>
  );
}

const createStyles = (({ color, simple: { borderRadius, fontSize, fontWeight, indent, lineHeight } }) => ({
  card: {
    overflow: "hidden",
    borderRadius: borderRadius.l,
    borderWidth: 1,
    borderColor: color.BORDER_CAR_INFO,
    backgroundColor: color.BACKGROUND_CONTRAST,
  },
  picture: { width: "100%", aspectRatio: 343 / 160 },
  content: { gap: indent.s, padding: indent.l },
  head: { flexDirection: "row", gap: indent.s },
  dot: { width: 8, height: 8, marginTop: 7, borderRadius: 4, backgroundColor: color.NOTIFY },
  title: { flex: 1, color: color.TEXT, fontSize: fontSize.m, lineHeight: 22, fontWeight: fontWeight.semibold },
  text: { color: color.SECONDARY_TEXT, fontSize: fontSize.s, lineHeight: lineHeight.s },
  button: { marginTop: indent.s },
  footer: {
    height: 44,
    flexDirection: "row",
    alignItems: "center",
    paddingHorizontal: indent.l,
    borderTopWidth: 1,
    borderColor: color.BORDER_CAR_INFO,
  },
  date: { flex: 1, color: color.TERTIARY_TEXT, fontSize: fontSize.s },
  thumb: { width: 48, height: 44, alignItems: "flex-end", justifyContent: "center" },
  other: { opacity: 0.4 },
})) satisfies StyleFactory;

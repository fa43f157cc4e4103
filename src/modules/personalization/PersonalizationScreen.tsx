import { BindComponent } from "@/library/screens";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { Image } from "@/library/UI/Image";
import { ScrollView } from "@/library/UI/ScrollView";
import { Text } from "@/library/UI/Text";
import { useBottomInset } from "@/library/UI/useBottomInset";
import { View } from "@/library/UI/View";
import { forDensity } from "@/platform/pictures";
import { type BoundProps, bind } from "@/store/bind";
import { personalizationActions } from "./actions";

const pictures = forDensity({ OFFER: require("@/assets/source/creditRating/offer.png") });

const REASONS = [
  "Рейтинг покажет, насколько высоки ваши шансы получить кредит на покупку авто",
  "Чем выше ваш рейтинг, тем больше вероятность одобрения кредита на выгодных для вас условиях",
];

type OfferProps = BoundProps<object, typeof personalizationActions>;

/** Invites the user to sign in and learn his credit rating. */
function FindOutCreditRating({ openCreditRating, closeCreditRating }: OfferProps) {
  const styles = useStyles(createStyles);
  const inset = useBottomInset();
  return (
    <View statusBar statusBarIos style={[styles.screen, { paddingBottom: inset }]}>
      <ScrollView style={styles.scroll} contentContainerStyle={styles.content}>
        <Image source={pictures.OFFER} resizeMode="contain" style={styles.picture} />
        <Text heading={1} style={styles.title}>
          Авторизуйтесь по Каво ID и бесплатно узнайте свой кредитный рейтинг
        </Text>
        {REASONS.map((reason) => (
          <View key={reason} style={styles.reason}>
            <View style={styles.dot} />
            <Text style={styles.text}>{reason}</Text>
          </View>
        ))}
      </ScrollView>
      <View style={styles.buttons}>
        <Button fullScale text="Узнать рейтинг" onAction={() => void openCreditRating()} />
        <Button
          fullScale
          text="Не сейчас"
          color={styles.later.backgroundColor}
          textStyle={styles.laterText}
          onAction={() => void closeCreditRating()}
        />
      </View>
    </View>
  );
}

export const PersonalizationScreen = bind(
  () => ({}),
  personalizationActions,
  "personalization",
)(BindComponent(FindOutCreditRating));

const createStyles = (({ color, simple: { fontSize, fontWeight, indent, lineHeight } }, { screenSize, height }) => {
  const isLarge = screenSize > 4.7;
  return {
    screen: { flex: 1, justifyContent: "center", backgroundColor: color.WHITE },
    /** No higher than its content, so that all stands in the middle; on a low screen the buttons stay in sight. */
    scroll: { flexGrow: 0 },
    content: { alignItems: "center", paddingHorizontal: indent.xl },
    picture: { width: 300, height: (height * 2) / 5 },
    title: {
      marginVertical: indent.l,
      color: color.TEXT,
      fontSize: isLarge ? fontSize.xxl : fontSize.xl,
      lineHeight: isLarge ? lineHeight.xxl : lineHeight.xl,
      fontWeight: fontWeight.semibold,
      textAlign: "center",
    },
    reason: { alignSelf: "stretch", flexDirection: "row", gap: indent.m, marginBottom: indent.s },
    dot: { width: 6, height: 6, marginTop: 7, borderRadius: 3, backgroundColor: color.GREEN },
    text: { flex: 1, color: color.SECONDARY_TEXT, fontSize: fontSize.s, lineHeight: lineHeight.m },
    buttons: { gap: indent.xs, paddingHorizontal: indent.xl, paddingVertical: indent.m },
    later: { backgroundColor: color.WHITE },
    laterText: { color: color.GRAY },
  };
}) satisfies StyleFactory;

import type { ReactNode } from "react";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { BindComponent } from "@/library/screens";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { Image, type ImageSource } from "@/library/UI/Image";
import { Screen } from "@/library/UI/Screen";
import { Text } from "@/library/UI/Text";
import { View } from "@/library/UI/View";
import { forDensity } from "@/platform/pictures";
import { Analytics } from "@/services/Analytics";
import { Deeplink } from "@/services/Deeplink";
import { useActions } from "@/store/useActions";
import { creditChatLink, creditRequestLink } from "./links";

const pictures = forDensity({
  LOW: require("@/assets/source/creditRating/low.png"),
  NONE: require("@/assets/source/creditRating/none.png"),
});

async function applyForCredit(place: "low_rating" | "not_rated"): Promise<void> {
  await Deeplink.onLinking(creditRequestLink());
  Analytics.customEvent(ANALYTICS_EVENT_TYPE.CREDIT_RATING_APPLY, { place });
}

interface ResultProps {
  picture: ImageSource;
  title: string;
  text: string;
  /** What the user can do now. */
  children: ReactNode;
  onBack(): void;
}

function Result({ picture, title, text, children, onBack }: ResultProps) {
  const styles = useStyles(createStyles);
  return (
    <Screen title="Кредит на авто" scroll={{ contentContainerStyle: styles.content }} onBack={onBack}>
      <View style={styles.column}>
        <Image source={picture} resizeMode="contain" style={styles.picture} />
        <Text heading={2} style={styles.title}>
          {title}
        </Text>
        <Text style={styles.text}>{text}</Text>
        {children}
      </View>
    </Screen>
  );
}

function LowCreditRating() {
  const styles = useStyles(createStyles);
  const { creditRating } = useActions();
  return (
    <Result
      picture={pictures.LOW}
      title="У вас низкий кредитный рейтинг, но это не беда 😉"
      text="Вы можете попросить вашего личного менеджера в чате подать заявку в другие банки или попробовать все-таки подать заявку самостоятельно"
      onBack={() => void creditRating.onBackLowCreditRating()}
    >
      <Button
        full
        text="Написать менеджеру"
        style={styles.button}
        onAction={() => void Deeplink.onLinking(creditChatLink())}
      />
      <View style={styles.either}>
        <View style={styles.line} />
        <Text style={styles.or}>или</Text>
        <View style={styles.line} />
      </View>
      <Button
        around
        text="Подать заявку на кредит"
        color={styles.outlined.color}
        style={styles.button}
        onAction={() => void applyForCredit("low_rating")}
      />
    </Result>
  );
}

function NoCreditRating() {
  const styles = useStyles(createStyles);
  const { creditRating } = useActions();
  return (
    <Result
      picture={pictures.NONE}
      title={"Мы не смогли получить ваш\nрейтинг 😐"}
      text="Вы можете попробовать еще раз позже или подать заявку на кредит прямо сейчас"
      onBack={() => void creditRating.onBackNoCreditRating()}
    >
      <Button
        full
        text="Подать заявку на кредит"
        style={styles.button}
        onAction={() => void applyForCredit("not_rated")}
      />
    </Result>
  );
}

export const LowCreditRatingScreen = BindComponent(LowCreditRating);
export const NoCreditRatingScreen = BindComponent(NoCreditRating);

const createStyles = (({ color, simple: { fontSize, fontWeight, indent, itemHeight, lineHeight } }) => ({
  content: { flexGrow: 1, justifyContent: "center" },
  column: { alignItems: "center" },
  picture: { width: 200, height: 156, marginBottom: indent.l },
  title: {
    color: color.TEXT,
    fontSize: fontSize.big,
    lineHeight: lineHeight.l,
    fontWeight: fontWeight.semibold,
    textAlign: "center",
  },
  text: {
    marginVertical: indent.m,
    color: color.SECONDARY_TEXT,
    fontSize: fontSize.s,
    lineHeight: lineHeight.m,
    textAlign: "center",
  },
  button: { alignSelf: "stretch", height: itemHeight.m, marginTop: indent.s },
  outlined: { color: color.MAIN },
  either: {
    alignSelf: "stretch",
    flexDirection: "row",
    alignItems: "center",
    gap: indent.m,
    marginTop: indent.m,
    marginBottom: indent.xs,
  },
  line: { flex: 1, height: 1, backgroundColor: color.GRAY_MEDIUM },
  or: { color: color.TERTIARY_TEXT, fontSize: fontSize.s },
})) satisfies StyleFactory;

import { useEffect, useEffectEvent, useState } from "react";
import { BindComponent } from "@/library/screens";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { ActivityIndicator } from "@/library/UI/ActivityIndicator";
import { Header } from "@/library/UI/Header";
import { Text } from "@/library/UI/Text";
import { View } from "@/library/UI/View";
import { useIsCovered } from "@/platform/navigator/useCovered";
import { Navigation } from "@/services/Navigation";
import { type BoundProps, bind } from "@/store/bind";
import type { RootState } from "@/store/types";
import { creditRatingActions, isRating } from "./actions";
import { AppsIntegration } from "./components/AppsIntegration";

const select = ({ user }: RootState) => ({ creditPotential: user.creditPotential });

type CreditRatingProps = BoundProps<ReturnType<typeof select>, typeof creditRatingActions>;

/** So long the screen stands at least, and at most. */
const MIN_MS = 5000;
const MAX_MS = 25_000;

const WAITING = [
  "Секундочку... ",
  "\n",
  " Мы получаем ваш кредитный рейтинг, ",
  "\n",
  " это займет не более одной минуты",
];

/** Waits for the bank's opinion of the user, who has just signed in. */
function CreditRating({ creditPotential, onCheckCreditRating, goToNoRatingScreen }: CreditRatingProps) {
  const styles = useStyles(createStyles);
  const [isMinTimeExpired, setMinTimeExpired] = useState(false);
  const [isMaxTimeExpired, setMaxTimeExpired] = useState(false);
  const isCovered = useIsCovered();

  useEffect(() => {
    const timers = [
      setTimeout(() => setMaxTimeExpired(true), MAX_MS),
      setTimeout(() => setMinTimeExpired(true), MIN_MS),
    ];
    return () => timers.forEach(clearTimeout);
  }, []);

  const goOn = useEffectEvent(() => {
    // The user may have opened a message meanwhile. He goes on when he is back.
    if (Navigation.getTargetScreen() !== "creditRating") return;
    const { status } = creditPotential;
    if (isMaxTimeExpired && !isRating(status)) void goToNoRatingScreen();
    else if (isMinTimeExpired && status) void onCheckCreditRating({ status });
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each of them is a reason to look again
  useEffect(() => goOn(), [creditPotential, isMinTimeExpired, isMaxTimeExpired, isCovered]);

  return (
    <View style={styles.screen}>
      <Header centerItem={{ icon: images.LOGO_TEXT, iconStyle: styles.logo, iconColor: "transparent" }} />
      <View style={styles.content}>
        <ActivityIndicator size={32} color="grey" />
        <Text i18n style={styles.text}>
          {WAITING}
        </Text>
        <AppsIntegration integrationWithApp="kavoOnline" />
      </View>
    </View>
  );
}

export const CreditRatingScreen = bind(select, creditRatingActions, "creditRating")(BindComponent(CreditRating));

const createStyles = (({ color, simple: { fontSize, indent, lineHeight } }) => ({
  screen: { flex: 1, backgroundColor: color.WHITE },
  logo: { width: 148, height: 24 },
  content: { flex: 1, alignItems: "center", justifyContent: "center", gap: indent.xl, padding: indent.l },
  text: { color: color.TEXT, fontSize: fontSize.s, lineHeight: lineHeight.m, textAlign: "center" },
})) satisfies StyleFactory;

import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { Image } from "@/library/UI/Image";
import { Text } from "@/library/UI/Text";
import { View } from "@/library/UI/View";
import { Platform } from "@/services/Platform";
import type { InfoProps } from "../InfoScreen";
import type { NoticeParams } from "../types";
import { NoticeSheet } from "./NoticeSheet";

type OnboardingProps = Pick<InfoProps, "closeOnboarding"> & Pick<NoticeParams, "typeOnboarding" | "actionOnboarding">;

const IN_BANK = "#f4f4f9";
const IN_APP = "#edf5ff";

const STEPS = [
  { text: "Перейти в КавоБанк Онлайн", ground: IN_BANK },
  { text: "Данные выбранного вами авто сами проставляются в форму", ground: IN_BANK },
  { text: "Оформить заявку на кредит", ground: IN_BANK },
  { text: "Дождаться одобрения заявки", ground: IN_BANK },
  {
    text: `Написать помощнику в чате ${Platform.appName} что вы получили одобрение по кредитной заявке`,
    ground: IN_APP,
  },
  {
    text: "Помощник поможет оформить необходимые документы для получения кредита и покупки авто",
    ground: IN_APP,
  },
];

/** Explains a road before the user takes it. */
export function Onboarding({ typeOnboarding, actionOnboarding, closeOnboarding }: OnboardingProps) {
  const close = () => void closeOnboarding();
  const go = () => {
    close();
    actionOnboarding?.();
  };
  return <NoticeSheet onClose={close}>{typeOnboarding === "CREDIT" && <CreditSteps onAction={go} />}</NoticeSheet>;
}

function CreditSteps({ onAction }: { onAction(): void }) {
  const styles = useStyles(createStyles);
  return (
    <>
      <Image source={images.IMG_POPUP_FLYER7} resizeMode="contain" style={styles.picture} />
      <Text i18n heading={1} style={styles.title}>
        Как купить авто в кредит?
      </Text>
      <View style={styles.steps}>
        {STEPS.map(({ text, ground }, index) => (
          <View key={text} style={[styles.step, { backgroundColor: ground }]}>
            <View style={styles.badge}>
              <Text style={styles.number}>{index + 1}</Text>
            </View>
            <Text i18n style={styles.text}>
              {text}
            </Text>
          </View>
        ))}
      </View>
      <Button main text="Получить автокредит" onAction={onAction} />
    </>
  );
}

const createStyles = (({ color, simple: { borderRadius, fontSize, fontWeight, indent, lineHeight } }) => ({
  picture: { width: 144, height: 148, alignSelf: "center" },
  title: { textAlign: "center", fontSize: fontSize.l, fontWeight: fontWeight.semibold, color: color.TEXT },
  steps: { gap: indent.xs },
  step: {
    flexDirection: "row",
    alignItems: "center",
    gap: indent.m,
    paddingHorizontal: indent.m,
    paddingVertical: indent.s,
    borderRadius: borderRadius.s,
  },
  badge: {
    width: 20,
    height: 20,
    borderRadius: 10,
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: color.MAIN,
  },
  number: { fontSize: fontSize.mini, fontWeight: fontWeight.semibold, color: color.WHITE },
  text: { flex: 1, fontSize: fontSize.s, lineHeight: lineHeight.m, color: color.TEXT },
})) satisfies StyleFactory;

import { useSelector } from "react-redux";
import { al } from "@/library/al";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { CharacteristicsList } from "@/library/UI/CharacteristicsList";
import { Image } from "@/library/UI/Image";
import { Notice } from "@/library/UI/Notice";
import { OrLine } from "@/library/UI/OrLine";
import { Text } from "@/library/UI/Text";
import { View } from "@/library/UI/View";
import { MotionView } from "@/platform/MotionView";
import type { IdentifierType } from "../../carNumber";
import { slDraft, slVerifiedCarCharacteristics } from "../../selectors";
import type { AdSlice } from "../../types";

const WORDS = {
  vin: {
    nothing: "Данные по этому VIN отсутствуют.\nИсправьте VIN или заполните \nданные вручную",
    by: "VIN-коду или номеру кузова",
    of: "VIN-кода или номера кузова",
    with: "VIN-кодом или номером кузова",
    what: "VIN-код или номер кузова",
    other: "Ввести госномер",
    otherWhenNothing: "Ввести госномер",
    otherLabel: al("adsubmission", "changeModeToRegNumber"),
  },
  regNumber: {
    nothing: "Данные по этому госномеру отсутствуют.\nИсправьте госномер, введите VIN или заполните данные вручную",
    by: "госномеру",
    of: "госномера",
    with: "госномером",
    what: "госномер",
    other: "Ввести VIN",
    otherWhenNothing: "Ввести VIN-код",
    otherLabel: al("adsubmission", "changeModeToVin"),
  },
};

interface CheckResultProps {
  status: AdSlice["statusCheckVin"];
  type: IdentifierType;
  /** Another number may be entered from here. */
  canSwitch: boolean;
  onSwitch(): void;
  onFillIn(): void;
  onAsk(why: { isWrongCar?: boolean; isUnknown?: boolean; isLimit?: boolean }): void;
}

/** What came of the check, and what can be done about it. */
export function CheckResult({ status, type, canSwitch, onSwitch, onFillIn, onAsk }: CheckResultProps) {
  const styles = useStyles(createStyles);
  const words = WORDS[type];
  const switching = { text: words.other, accessibilityLabel: words.otherLabel, onAction: onSwitch };
  const askAbout = (why: Parameters<typeof onAsk>[0]) => ({ text: "Написать помощнику", onAction: () => onAsk(why) });

  if (status === "success")
    return <FoundCar links={[askAbout({ isWrongCar: true }), { text: "Заполнить вручную", onAction: onFillIn }]} />;
  /** What to say of a number that leads to no car. */
  const messages: { [result in typeof status]?: [title: string, text: string, ...links: LinksProps["links"]] } = {
    noData: [
      "Не удалось найти данные об авто",
      words.nothing,
      { ...switching, text: words.otherWhenNothing },
      askAbout({ isUnknown: true }),
    ],
    wrongNumber: [
      `Не удалось найти данные по ${words.by}`,
      `Проверьте корректность ${words.of} и повторите попытку`,
      switching,
    ],
    avtoExist: [
      "Такой автомобиль уже продается",
      `Объявление о продаже с таким ${words.with} уже размещено. Проверьте правильность ввода или обратитесь к помощнику в чате`,
      switching,
    ],
    vinExist: [
      "Вы уже создали такое объявление",
      `Объявление о продаже с таким ${words.with} вы уже разместили. Проверьте черновики или измените ${words.what}`,
      switching,
    ],
    limitRequest: [
      "Превышен лимит запросов",
      "В день можно запросить информацию об авто не более 15 раз. Обратитесь к сотруднику в чате или продолжите завтра",
      askAbout({ isLimit: true }),
    ],
  };
  const { [status]: message } = messages;
  if (message) {
    const [title, text, ...links] = message;
    return (
      <MotionView run={APPEARING}>
        <Notice
          image={status === "noData" ? images.IMG_CARD_SEARCH : images.IMG_AVTO_CARD_NOTIFY}
          title={title}
          text={text}
        />
        <Links links={links} />
      </MotionView>
    );
  }
  return (
    <>
      {type === "vin" ? <Image source={images.IMG_SEARCH_VIN} resizeMode="contain" style={styles.hint} /> : null}
      {canSwitch ? (
        <>
          <View style={styles.or}>
            <OrLine />
          </View>
          <Links links={[switching]} />
        </>
      ) : null}
    </>
  );
}

/** The car that belongs to the number. */
function FoundCar({ links }: LinksProps) {
  const styles = useStyles(createStyles);
  const { characteristics } = useSelector(slVerifiedCarCharacteristics);
  const { brand, model } = useSelector(slDraft);
  return (
    <View style={styles.found}>
      <View style={styles.passed}>
        <View style={styles.badge}>
          <Image source={images.IC_CIRCLE_OK2} style={styles.ok} />
        </View>
        <Text i18n isTold style={styles.passedText}>
          Проверка успешно пройдена
        </Text>
      </View>
      <Text heading={2} style={styles.name}>
        {[brand?.name, model?.name].filter(Boolean).join(" ")}
      </Text>
      <CharacteristicsList characteristics={characteristics} styleContent={styles.characteristics} />
      <View style={styles.end} />
      <Text i18n style={styles.question}>
        Не ваш автомобиль?
      </Text>
      <Links links={links} />
    </View>
  );
}

interface LinksProps {
  links: readonly { text: string; accessibilityLabel?: string; onAction(): void }[];
}

/** One link in the middle, or two side by side. */
function Links({ links }: LinksProps) {
  const styles = useStyles(createStyles);
  return (
    <View style={styles.links}>
      {links.map((link, place) => (
        <Button
          key={link.text}
          simple
          keyDismiss
          {...link}
          textStyle={styles.linkText}
          style={[styles.link, place > 0 && styles.nextLink]}
        />
      ))}
    </View>
  );
}

const APPEARING = {
  frames: { "0%": { opacity: 0, transform: [{ scale: 0.95 }] }, "100%": { opacity: 1, transform: [{ scale: 1 }] } },
  duration: 200,
};

const createStyles = (({ color, simple: { border, fontSize, fontWeight, indent, itemHeight } }) => ({
  hint: { width: 212, height: 120, marginTop: indent.xl, marginBottom: indent.s, alignSelf: "center" },
  or: { marginTop: indent.l },
  links: { alignSelf: "stretch", flexDirection: "row", justifyContent: "center", marginTop: indent.s },
  link: { flex: 1, minHeight: itemHeight.s, justifyContent: "center", alignItems: "center" },
  nextLink: { borderLeftWidth: border.normal, borderLeftColor: color.GRAY_LIGHT },
  linkText: { fontSize: fontSize.s, fontWeight: fontWeight.semibold, textAlign: "center", color: color.TEXT_LINK },
  found: { marginTop: indent.l },
  passed: { flexDirection: "row", alignItems: "center", gap: indent.s },
  badge: {
    width: 20,
    height: 20,
    borderRadius: 10,
    borderWidth: 2,
    borderColor: color.GREEN,
    alignItems: "center",
    justifyContent: "center",
  },
  ok: { width: 10, height: 10 },
  passedText: { fontSize: fontSize.s, color: color.TEXT },
  name: { marginTop: indent.m, fontSize: fontSize.xl, fontWeight: fontWeight.semibold, color: color.TEXT },
  characteristics: { marginHorizontal: 0 },
  end: { height: 1, marginTop: indent.l, backgroundColor: color.GRAY_LIGHT },
  question: { marginTop: indent.l, fontSize: fontSize.s, color: color.TERTIARY_TEXT },
})) satisfies StyleFactory;

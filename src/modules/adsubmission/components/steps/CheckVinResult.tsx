import type { ReactNode } from "react";
import { useSelector } from "react-redux";
import { al } from "@/library/al";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { CharacteristicsList } from "@/library/UI/CharacteristicsList";
import { Image, type ImageSource } from "@/library/UI/Image";
import { Text } from "@/library/UI/Text";
import { View } from "@/library/UI/View";
import { MotionView } from "@/platform/MotionView";
import type { IdentifierType } from "../../carNumber";
import { slVerifiedCarCharacteristics } from "../../selectors";
import type { AdSlice, CreateDraftStatus } from "../../types";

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

type Words = (typeof WORDS)[IdentifierType];
type Way = "switch" | "askAboutUnknown" | "askAboutLimit";

interface Message {
  picture: ImageSource;
  title: string;
  text: string;
  ways: Way[];
}

/** What to say of a number that leads to no car. */
const MESSAGES: { readonly [status in CreateDraftStatus]?: (words: Words) => Message } = {
  noData: (words) => ({
    picture: images.IMG_CARD_SEARCH,
    title: "Не удалось найти данные об авто",
    text: words.nothing,
    ways: ["switch", "askAboutUnknown"],
  }),
  wrongNumber: (words) => ({
    picture: images.IMG_AVTO_CARD_NOTIFY,
    title: `Не удалось найти данные по ${words.by}`,
    text: `Проверьте корректность ${words.of} и повторите попытку`,
    ways: ["switch"],
  }),
  avtoExist: (words) => ({
    picture: images.IMG_AVTO_CARD_NOTIFY,
    title: "Такой автомобиль уже продается",
    text: `Объявление о продаже с таким ${words.with} уже размещено. Проверьте правильность ввода или обратитесь к помощнику в чате`,
    ways: ["switch"],
  }),
  vinExist: (words) => ({
    picture: images.IMG_AVTO_CARD_NOTIFY,
    title: "Вы уже создали такое объявление",
    text: `Объявление о продаже с таким ${words.with} вы уже разместили. Проверьте черновики или измените ${words.what}`,
    ways: ["switch"],
  }),
  limitRequest: () => ({
    picture: images.IMG_AVTO_CARD_NOTIFY,
    title: "Превышен лимит запросов",
    text: "В день можно запросить информацию об авто не более 15 раз. Обратитесь к сотруднику в чате или продолжите завтра",
    ways: ["askAboutLimit"],
  }),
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

  const message = status === "none" ? undefined : MESSAGES[status]?.(words);
  if (message) {
    const ways = {
      switch: status === "noData" ? { ...switching, text: words.otherWhenNothing } : switching,
      askAboutUnknown: askAbout({ isUnknown: true }),
      askAboutLimit: askAbout({ isLimit: true }),
    };
    return (
      <MessageBoard>
        <Image source={message.picture} resizeMode="contain" style={styles.picture} />
        <Text i18n heading={2} style={styles.title}>
          {message.title}
        </Text>
        <Text i18n style={styles.text}>
          {message.text}
        </Text>
        <Links links={message.ways.map((way) => ways[way])} />
      </MessageBoard>
    );
  }
  return (
    <>
      {type === "vin" ? <Image source={images.IMG_SEARCH_VIN} resizeMode="contain" style={styles.hint} /> : null}
      {canSwitch ? (
        <>
          <View style={styles.or}>
            <View style={styles.line} />
            <Text i18n style={styles.orText}>
              или
            </Text>
            <View style={styles.line} />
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
  const { name, characteristics } = useSelector(slVerifiedCarCharacteristics);
  return (
    <View aria-live="polite" style={styles.found}>
      <View style={styles.passed}>
        <View style={styles.badge}>
          <Image source={images.IC_CIRCLE_OK2} style={styles.ok} />
        </View>
        <Text i18n style={styles.passedText}>
          Проверка успешно пройдена
        </Text>
      </View>
      <Text heading={2} style={styles.name}>
        {name}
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

function MessageBoard({ children }: { children: ReactNode }) {
  const styles = useStyles(createStyles);
  return (
    <MotionView aria-live="polite" run={APPEARING} style={styles.board}>
      {children}
    </MotionView>
  );
}

/** The smallest screens have room for the text alone. */
const SMALL_SCREEN = 4.5;

const createStyles = (({ color, simple }, { screenSize }) => {
  const { border, fontSize, fontWeight, indent, itemHeight, lineHeight } = simple;
  return {
    board: { alignItems: "center", marginTop: indent.xl },
    picture: { width: 108, height: 111, display: screenSize > SMALL_SCREEN ? "flex" : "none" },
    title: {
      marginTop: indent.s,
      fontSize: fontSize.m,
      fontWeight: fontWeight.semibold,
      textAlign: "center",
      color: color.TEXT,
    },
    text: {
      marginTop: indent.xs,
      fontSize: fontSize.s,
      lineHeight: lineHeight.m,
      textAlign: "center",
      color: color.SECONDARY_TEXT,
    },
    hint: { width: 212, height: 120, marginTop: indent.xl, marginBottom: indent.s, alignSelf: "center" },
    or: { flexDirection: "row", alignItems: "center", gap: indent.m, marginTop: indent.l },
    orText: { fontSize: fontSize.s, color: color.SECONDARY_TEXT },
    line: { flex: 1, height: 1, backgroundColor: color.GRAY_LIGHT },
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
  };
}) satisfies StyleFactory;

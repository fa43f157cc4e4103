import { useRef, useState } from "react";
import { type StyleFactory, useStyles } from "@/library/theme";
import type { ScrollHandle } from "@/library/UI/ScrollView";
import { Text } from "@/library/UI/Text";
import { useTimer } from "@/library/UI/useTimer";
import { View } from "@/library/UI/View";
import { NO_BREAK_SPACE } from "@/library/Utils/numbers";
import { ADDRESS, type Answers, step1 } from "../../answers";
import { AnswerFields } from "../AnswerFields";
import { LabelSwitch } from "../LabelSwitch";
import { Step } from "../Step";
import { Subtitle } from "../Subtitle";
import { useSavedStep } from "../useSavedStep";

const INTRODUCTION = `Заполните анкету для уточнения параметров кредита Торвикс${NO_BREAK_SPACE}Банка на приобретение автомобиля`;
/** How far the opened address is brought into sight, and when it is there. */
const SCROLL = 140;
const OPENING_MS = 300;

/** He lives where he is registered. */
function copyAddress(answers: Answers): Answers {
  const copy = { ...answers };
  for (const name of Object.keys(ADDRESS) as (keyof typeof ADDRESS)[]) copy[ADDRESS[name]] = answers[name];
  return copy;
}

/** Who the client is, where he lives, and how he can be reached. */
export function PersonalInfo() {
  const styles = useStyles(createStyles);
  const scroll = useRef<ScrollHandle>(null);
  const offset = useRef(0);
  const opening = useTimer();
  const form = useSavedStep("step1", step1, (answers) => (isSame ? copyAddress(answers) : answers));
  const [isSame, setSame] = useState(() => !Object.values(ADDRESS).some((name) => form.get().values[name]));

  const change = (next: boolean) => {
    setSame(next);
    if (next || offset.current === 0) return opening.stop();
    const y = offset.current + SCROLL;
    opening.start(() => scroll.current?.scrollView?.scrollTo({ y, animated: true }), OPENING_MS);
  };
  return (
    <Step
      isFirst
      info="personal"
      form={form}
      scroll={{
        ref: scroll,
        onScroll: ({ nativeEvent }) => {
          offset.current = nativeEvent.contentOffset.y;
        },
      }}
    >
      <Text i18n adjustsFontSizeToFit numberOfLines={3} style={styles.introduction}>
        {INTRODUCTION}
      </Text>
      <Subtitle text="Личные данные" />
      <AnswerFields form={form} names={["familyName", "givenName", "middleName", "birthDate"]} />
      <Subtitle text="Адрес регистрации" />
      <AnswerFields form={form} names={["city", "street", ["home", "frame"], ["building", "flat"]]} />
      <View>
        <LabelSwitch label="Адрес проживания совпадает с адресом регистрации" value={isSame} onChange={change} />
        <View collaps isShow={!isSame} style={styles.living}>
          <Subtitle text="Адрес проживания" />
          <AnswerFields
            form={form}
            isOff={isSame}
            names={["livingCity", "livingStreet", ["livingHome", "livingFrame"], ["livingBuilding", "livingFlat"]]}
          />
        </View>
      </View>
      <AnswerFields form={form} names={["mainPhone", "additionalPhone"]} />
    </Step>
  );
}

const createStyles = (({ color, simple: { fontSize, indent, lineHeight } }) => ({
  introduction: { fontSize: fontSize.m, lineHeight: lineHeight.l, color: color.TEXT },
  living: { gap: indent.l, paddingTop: indent.s },
})) satisfies StyleFactory;

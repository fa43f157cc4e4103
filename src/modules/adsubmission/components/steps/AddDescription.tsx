import { useSelector } from "react-redux";
import { I } from "@/library/I";
import { type StyleFactory, useStyles } from "@/library/theme";
import { DUZTooltip } from "@/library/UI/DUZTooltip";
import { Text } from "@/library/UI/Text";
import { TextField } from "@/library/UI/TextField";
import { View } from "@/library/UI/View";
import { formatNumber } from "@/library/Utils/numbers";
import { functionLast } from "@/library/Utils/timing";
import { useActions } from "@/store/useActions";
import { slDescriptionFouls, slTooltips } from "../../selectors";
import { useEntered } from "../../useEntered";
import { StepFrame } from "../StepFrame";
import { useStepWay } from "./useStepWay";

const LONGEST = 1500;
const TYPING_MS = 2000;

const HINTS = [
  "Как вы обслуживали авто",
  "Причина продажи",
  "Какие документы есть в наличии",
  "Не указывайте контактные данные и ссылки на сторонние ресурсы",
];

/** What the seller says of his car. The server looks over it while he types. */
export function AddDescription() {
  const styles = useStyles(createStyles);
  const { adsubmission } = useActions();
  const { submitText, goBack, goOn } = useStepWay("addPhoto", "preview");
  const tooltip = useSelector(slTooltips).description;
  const fouls = useSelector(slDescriptionFouls);
  const [description = "", enter] = useEntered("description");

  const type = (text: string) => {
    enter(text);
    functionLast("adDescriptionValidate", () => adsubmission.onValidateDescription({ description: text }), TYPING_MS);
  };
  const submit = () => {
    void adsubmission.onSaveDescription({ description });
    goOn();
  };
  return (
    <StepFrame title="Описание" submitText={submitText} onSubmit={submit} onBack={goBack}>
      <DUZTooltip tooltip={tooltip} style={styles.tooltip} />
      <TextField
        multiline
        keyboardManager
        height={182}
        error={Boolean(fouls)}
        maxLength={LONGEST}
        aria-label={I.text("Описание")}
        placeholder={I.text("Расскажите подробнее об автомобиле")}
        input={{ value: description, onChange: type }}
      />
      <View style={styles.below}>
        <Text isTold style={styles.fouls}>
          {fouls?.join("\n\n")}
        </Text>
        <Text style={styles.count}>{`${formatNumber(description.length)}/${formatNumber(LONGEST)}`}</Text>
      </View>
      <Text i18n heading={2} style={styles.title}>
        О чем рассказать в описании
      </Text>
      {HINTS.map((hint) => (
        <View key={hint} style={styles.hint}>
          <View style={styles.dot} />
          <Text i18n style={styles.hintText}>
            {hint}
          </Text>
        </View>
      ))}
    </StepFrame>
  );
}

const createStyles = (({ color, simple }) => {
  const { fontSize, fontWeight, indent, lineHeight } = simple;
  return {
    tooltip: { marginBottom: indent.l },
    below: { flexDirection: "row", gap: indent.l, marginTop: indent.xs },
    fouls: { flex: 1, fontSize: fontSize.s, lineHeight: lineHeight.s, color: color.CORAL_RED },
    count: { fontSize: fontSize.xs, lineHeight: lineHeight.s, color: color.BLUE_GRAY },
    title: {
      marginTop: indent.l,
      marginBottom: indent.s,
      fontSize: fontSize.m,
      fontWeight: fontWeight.semibold,
      color: color.TEXT,
    },
    hint: { flexDirection: "row", gap: indent.s, marginBottom: indent.s },
    dot: { width: 4, height: 4, marginTop: (lineHeight.m - 4) / 2, borderRadius: 2, backgroundColor: color.GREEN },
    hintText: { flex: 1, fontSize: fontSize.s, lineHeight: lineHeight.m, color: color.SECONDARY_TEXT },
  };
}) satisfies StyleFactory;

import { useWindowDimensions } from "react-native";
import type { RequestAnswer } from "@/api";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { Checker } from "@/library/UI/Checker";
import { type FormOf, useForm, useFormField } from "@/library/UI/Form";
import { ScrollView } from "@/library/UI/ScrollView";
import { Text } from "@/library/UI/Text";
import { TextField } from "@/library/UI/TextField";
import { View } from "@/library/UI/View";

type ComplaintReason = RequestAnswer<"getComplaintReasons">["reasons"][number];
export interface GivenReason {
  id: number;
  description: string;
}
/** What the user says of one reason. */
interface Answer {
  isActive: boolean;
  description: string;
}

const nameOf = (id: number) => `key-${id}`;
const LIST_HEIGHT = 0.65;

interface ReasonsFormProps {
  reasons: ComplaintReason[];
  /** Why the last complaint was not sent. */
  error?: string;
  onSend(reasons: GivenReason[]): Promise<void>;
}

export function ReasonsForm({ reasons, error, onSend }: ReasonsFormProps) {
  const styles = useStyles(createStyles);
  const { height } = useWindowDimensions();
  const choose = (answers: Record<string, Answer>) =>
    reasons.flatMap(({ id, isDescriptionAllowed, isDescriptionRequired }) => {
      const { isActive, description } = answers[nameOf(id)] ?? NO_ANSWER;
      const isMissing = isDescriptionAllowed && isDescriptionRequired && description.trim() === "";
      return isActive ? [{ id, description, isComplete: !isMissing }] : [];
    });
  const { form, values, isSubmitting } = useForm<Record<string, Answer>>({
    initial: {},
    onSubmit: (answers) => onSend(choose(answers).map(({ id, description }) => ({ id, description }))),
  });
  const chosen = choose(values);
  return (
    <>
      <ScrollView keyboardScrolling style={{ maxHeight: height * LIST_HEIGHT }}>
        <View style={styles.list}>
          {reasons.map((reason) => (
            <Reason key={reason.id} form={form} reason={reason} />
          ))}
        </View>
      </ScrollView>
      <View style={styles.end}>
        {error ? (
          <Text i18n isTold style={styles.error}>
            {error}
          </Text>
        ) : null}
        <Button
          full
          text="Отправить"
          isLoadBar={isSubmitting}
          disabled={chosen.length === 0 || chosen.some(({ isComplete }) => !isComplete)}
          onAction={form.submit}
        />
      </View>
    </>
  );
}

const NO_ANSWER: Answer = { isActive: false, description: "" };
const LONGEST = 300;

/** A reason to tick. Some can be described then, and some have to be. */
function Reason({ form, reason }: { form: FormOf<string, Answer>; reason: ComplaintReason }) {
  const styles = useStyles(createStyles);
  const { name, isDescriptionAllowed } = reason;
  const { value = NO_ANSWER, onChange } = useFormField(form, nameOf(reason.id));
  const { isActive, description } = value;
  return (
    <View>
      <Checker
        rounded
        titleRight
        numberOfLines={2}
        title={name}
        value={isActive}
        style={styles.reason}
        onValueChange={(isTicked) => onChange({ ...value, isActive: isTicked })}
      />
      {isActive && isDescriptionAllowed ? (
        <View late isShow>
          <TextField
            multiline
            maxLength={LONGEST}
            aria-label={name}
            placeholder="Опишите проблему"
            input={{ value: description, onChange: (text) => onChange({ ...value, description: text }) }}
          />
          <Text style={styles.count}>{`${description.length}/${LONGEST}`}</Text>
        </View>
      ) : null}
    </View>
  );
}

const createStyles = (({ color, simple: { fontSize, indent } }) => ({
  list: { paddingHorizontal: indent.l },
  reason: { height: 48 },
  count: {
    position: "absolute",
    right: indent.s,
    bottom: indent.s,
    fontSize: fontSize.xs,
    color: color.SECONDARY_TEXT,
  },
  end: { gap: indent.s, paddingHorizontal: indent.l, paddingTop: indent.l },
  error: { textAlign: "center", color: color.ERROR },
})) satisfies StyleFactory;

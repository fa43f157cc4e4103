import { useContext } from "react";
import { type StyleFactory, useStyles } from "@/library/theme";
import { FormField, type FormStore } from "@/library/UI/Form";
import { View } from "@/library/UI/View";
import type { Answers } from "../answers";
import { FIELDS, type FieldName, FieldOrderContext } from "./fields";

interface AnswerFieldsProps {
  form: FormStore<Answers>;
  /** Two that stand together share a row. */
  names: readonly (FieldName | readonly [FieldName, FieldName])[];
  /** They are hidden now, and nobody has to fill them in. */
  isOff?: boolean;
}

/** Text fields of a step, one below the other. */
export function AnswerFields({ form, names, isOff }: AnswerFieldsProps) {
  const styles = useStyles(createStyles);
  return names.map((name) =>
    typeof name === "string" ? (
      <AnswerField key={name} form={form} name={name} isOff={isOff} />
    ) : (
      <View key={name[0]} style={styles.row}>
        {name.map((one) => (
          <View key={one} style={styles.half}>
            <AnswerField form={form} name={one} isOff={isOff} />
          </View>
        ))}
      </View>
    ),
  );
}

interface AnswerFieldProps extends Pick<AnswerFieldsProps, "form" | "isOff"> {
  name: FieldName;
}

function AnswerField({ form, name, isOff }: AnswerFieldProps) {
  const { validate, autoFocus, ...look } = FIELDS[name];
  const order = useContext(FieldOrderContext);
  return (
    <FormField<FieldName>
      {...look}
      {...(!isOff && order.join(name))}
      form={form}
      name={name}
      validate={isOff ? undefined : validate}
      autoFocus={autoFocus && !form.get().values[name]}
    />
  );
}

const createStyles = (({ simple: { indent } }) => ({
  row: { flexDirection: "row", gap: indent.l },
  half: { flex: 1 },
})) satisfies StyleFactory;

import { Keyboard } from "react-native";
import { useSelector } from "react-redux";
import { al } from "@/library/al";
import { I } from "@/library/I";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { type FormStore, useFormField, useFormValue } from "@/library/UI/Form";
import { Image } from "@/library/UI/Image";
import { RadioButton } from "@/library/UI/RadioButton";
import { Text } from "@/library/UI/Text";
import { Field } from "@/library/UI/TextField";
import { functionLast } from "@/library/Utils/timing";
import { Validates, validatorCombiner } from "@/library/Validates";
import { Analytics } from "@/services/Analytics";
import { useActions } from "@/store/useActions";
import type { AdFieldId, AdFormField, AdInputField, AdPickerField, AdRadioField, AdRadioItem } from "../../fields";
import { type AdFormValue, type AdFormValues, listItems, slAdFieldValues } from "../../selectors";
import { useWizard } from "../../wizard";
import { UnitField } from "../UnitField";

const isChosen = validatorCombiner(Validates.required, Validates.withoutNotValidField);
const isTyped = validatorCombiner(Validates.requiredNumAndNotNull, Validates.withoutNotValidField);

interface RowProps<F extends AdFormField> {
  field: F;
  /** All that are shown. */
  fields: readonly AdFormField[];
  form: FormStore<AdFormValues>;
}

/** A field of the form, by its kind. */
export function DataField({ field, ...rest }: RowProps<AdFormField>) {
  if (field.type === "radio") return <RadioRow {...rest} field={field} />;
  if (field.type === "textInput") return <InputRow {...rest} field={field} />;
  return <PickerRow {...rest} field={field} />;
}

const labelOf = ({ id, type }: AdFormField, part: string) =>
  al("adsubmission", "add-data-form", type === "textInput" ? "text-input" : type, id, part);

const PAUSE_MS = 1000;

/** Reports a change once the user has paused. */
function useReport({ id, analyticsEvent }: AdFormField) {
  const { isEdit } = useWizard();
  return (value: unknown) =>
    functionLast(
      `adEdit_${id}`,
      () => Analytics.customEvent(analyticsEvent, { value: JSON.stringify(value), isEdit }),
      PAUSE_MS,
    );
}

function PickerRow({ field, fields, form }: RowProps<AdPickerField>) {
  const { id, title, listType, parrent, analyticsEvent, analyticsEventError } = field;
  const styles = useStyles(createStyles);
  const { adsubmission } = useActions();
  const { open, isEdit } = useWizard();
  const { value, error } = useFormField<AdFieldId, AdFormValue | undefined>(form, id, isChosen);
  const isReady = Boolean(useFormValue(form, parrent ?? id)) || !parrent;

  /** A field that depends on the changed one loses what doesn't go with it, and so does the next. */
  const change = (changed: AdFieldId, next: AdFormValue | undefined) => {
    if (next?.id === form.get().values[changed]?.id) return;
    form.change(changed, next);
    void adsubmission.onSelectValue({
      field: changed,
      value: next,
      callback(kept = []) {
        const entry = fields.find((one) => one.id === changed);
        const child = entry?.type === "picker" ? entry.children : undefined;
        const held = child && form.get().values[child];
        if (held && !kept.some((item) => item.id === held.id)) change(child, undefined);
      },
    });
  };
  const choose = () => {
    Keyboard.dismiss();
    open("list", {
      listType,
      title,
      selected: value && String(value.id),
      analyticsEventError,
      onSelect(item) {
        Analytics.customEvent(analyticsEvent, { value: JSON.stringify(item), isEdit });
        change(id, item);
      },
    });
  };
  return (
    <Field title={title} error={complain(title, value, error)} errorIcon={images.IC_ALERT}>
      <Button
        disabled={!isReady}
        aria-label={`${I.text(title)}: ${value?.title || I.text("Не указана")}`}
        accessibilityLabel={labelOf(field, "open-picker")}
        style={[styles.picker, !isReady && styles.off]}
        onAction={choose}
      >
        <Text i18n numberOfLines={1} ellipsizeMode="tail" style={[styles.value, !value?.title && styles.none]}>
          {value?.title || "Не указана"}
        </Text>
        <Image source={images.IC_UP_DOWN} resizeMode="contain" style={styles.arrow} />
      </Button>
    </Field>
  );
}

function RadioRow({ field, form }: RowProps<AdRadioField>) {
  const { id, title, rowLen } = field;
  const items = listItems(field.items, useSelector(slAdFieldValues));
  const { adsubmission } = useActions();
  const report = useReport(field);
  const { value, error, onChange } = useFormField<AdFieldId, AdFormValue | undefined>(form, id, isChosen);
  return (
    <Field title={title} error={complain(title, value, error)} errorIcon={images.IC_ALERT}>
      <RadioButton<AdRadioItem>
        items={items}
        rowLen={rowLen}
        aria-label={I.text(title)}
        value={items.find((item) => item.id === value?.id)}
        accessibilityLabel={labelOf(field, "item")}
        onValueChange={(item: AdRadioItem) => {
          Keyboard.dismiss();
          onChange(item);
          void adsubmission.onSelectValue({ field: id, value: item });
          report(item);
        }}
      />
    </Field>
  );
}

/** What the moderator says of a value, else what is missing. */
function complain(title: string, value: AdFormValue | undefined, error: unknown): string | boolean {
  if (value?.isNotValid) return value.notValidComment || true;
  return Boolean(error) && askFor(title);
}

/** What is missing: "Коробка" gives "укажите коробку", "Объем, л" gives "укажите объем более 0 л". */
function askFor(title: string): string {
  const [what, unit] = title.split(",");
  const name = what === what.toUpperCase() ? what : what.toLowerCase().replace(/^([^ ]+)а$/, "$1у");
  return `Пожалуйста, укажите ${name}${unit ? ` более 0 ${unit.trim()}` : ""}`;
}

function InputRow({ field, form }: RowProps<AdInputField>) {
  const { id, title, keyboardType, maxLength, maxValue } = field;
  const { adsubmission } = useActions();
  const report = useReport(field);
  const { value, error, onChange } = useFormField<AdFieldId, AdFormValue | undefined>(form, id, isTyped);
  const text = value?.value ?? "";
  return (
    <UnitField
      title={title}
      keyboardType={keyboardType}
      maxLength={maxLength}
      maxValue={maxValue}
      value={text}
      error={complain(title, value, error)}
      accessibilityLabel={labelOf(field, "input")}
      onChange={(typed) => {
        onChange({ value: typed });
        void adsubmission.onSelectValue({ field: id, value: typed });
        report(typed);
      }}
    />
  );
}

const createStyles = (({ color, simple: { borderRadius, fontSize, indent, itemHeight } }) => ({
  picker: {
    height: itemHeight.little,
    flexDirection: "row",
    alignItems: "center",
    paddingHorizontal: indent.m,
    borderRadius: borderRadius.normal,
    backgroundColor: color.TEXT_INPUT,
  },
  off: { opacity: 0.6 },
  value: { flex: 1, fontSize: fontSize.m, color: color.TEXT },
  none: { opacity: 0.5 },
  arrow: { width: 16, height: 16, marginLeft: indent.s },
})) satisfies StyleFactory;

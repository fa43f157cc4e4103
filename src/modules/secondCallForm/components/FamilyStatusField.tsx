import { useState } from "react";
import { FamilyStatus } from "@/api/enums";
import { I } from "@/library/I";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { ChoiceSheet } from "@/library/UI/ChoiceSheet";
import { type FormStore, useFormField } from "@/library/UI/Form";
import { Text } from "@/library/UI/Text";
import { Field, FieldFrame } from "@/library/UI/TextField";
import { Validates } from "@/library/Validates";
import type { Answers } from "../answers";

const TITLE = "Семейное положение";
const STATUSES = [
  { value: FamilyStatus.FAMILY_STATUS_MARRIED, title: "Женат / Замужем" },
  { value: FamilyStatus.FAMILY_STATUS_SINGLE, title: "Холост / Не замужем" },
  { value: FamilyStatus.FAMILY_STATUS_DIVORCED, title: "Разведен / Разведена" },
  { value: FamilyStatus.FAMILY_STATUS_WIDOWER, title: "Вдовец / Вдова" },
  { value: FamilyStatus.FAMILY_STATUS_CIVIL_MARRIAGE, title: "Гражданский брак" },
];

export function FamilyStatusField({ form }: { form: FormStore<Answers> }) {
  const styles = useStyles(createStyles);
  const [isOpen, setOpen] = useState(false);
  const { value, onChange, error } = useFormField(form, "familyStatus", Validates.requiredNotNullable);
  const chosen = STATUSES.find((status) => status.value === value)?.title ?? "—";
  const close = () => setOpen(false);
  return (
    <Field title={TITLE} error={error}>
      <Button keyDismiss aria-label={`${I.text(TITLE)}: ${I.text(chosen)}`} onAction={() => setOpen(true)}>
        <FieldFrame error={error} icon={images.IC_ARROW_DOWN}>
          <Text i18n numberOfLines={1} ellipsizeMode="tail" style={[styles.text, value === undefined && styles.none]}>
            {chosen}
          </Text>
        </FieldFrame>
      </Button>
      <ChoiceSheet
        isShow={isOpen}
        title={TITLE}
        items={STATUSES}
        value={value}
        onChoose={(status) => {
          close();
          onChange(status);
        }}
        onClose={close}
      />
    </Field>
  );
}

const createStyles = (({ color, simple: { fontSize } }) => ({
  text: { flex: 1, fontSize: fontSize.normal, color: color.TEXT },
  none: { color: color.GRAY },
})) satisfies StyleFactory;

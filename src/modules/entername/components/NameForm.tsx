import { useState } from "react";
import { al } from "@/library/al";
import { type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { FieldOrder, type FormStore, useForm, useFormValue } from "@/library/UI/Form";
import { Skeleton } from "@/library/UI/Skeleton";
import { TextField } from "@/library/UI/TextField";
import { View } from "@/library/UI/View";
import type { FieldInfo, NameField } from "../selectors";
import { LockedField } from "./LockedField";
import { findWrong, type Names } from "./nameRules";
import { useEditable } from "./useEditable";

interface NameFormProps {
  fields: FieldInfo[];
  userInfo: { givenName: string; familyName: string; middleName: string };
  /** Only where the user may put it off. */
  onClose?(): void;
  onSave(names: Names): Promise<void>;
}

export function NameForm({ fields, userInfo, onClose, onSave }: NameFormProps) {
  const styles = useStyles(createStyles);
  const isEditable = useEditable(userInfo.givenName);
  const initial = { firstName: userInfo.givenName, lastName: userInfo.familyName, middleName: userInfo.middleName };
  /** What the last attempt to save has found, until it is edited. */
  const [wrong, setWrong] = useState<NameField[]>([]);
  const { form, isSubmitting } = useForm<Names>({
    initial,
    onSubmit(names) {
      const found = findWrong(names);
      setWrong(found);
      return found.length > 0 ? undefined : onSave(names);
    },
  });
  const [order] = useState(() => new FieldOrder<NameField>(["firstName", "lastName", "middleName"]));
  if (!isEditable) return <Loader />;
  return (
    <View style={styles.form}>
      {fields.map(({ field, value = "", title, placeholder, info, errorinfo }) => {
        if (field === "phone") return <LockedField key={value} title={title} value={value} info={info} />;
        const error = wrong.includes(field) ? errorinfo : undefined;
        if (!isEditable(field)) {
          return <LockedField key={field} title={title} value={initial[field]} info={info} error={error} />;
        }
        return (
          <NameInput
            key={field}
            order={order}
            form={form}
            name={field}
            title={title}
            placeholder={placeholder}
            error={error}
            // What is saved is what stands there, however long it waits for the network.
            editable={!isSubmitting}
            onEdit={() => setWrong((names) => names.filter((name) => name !== field))}
          />
        );
      })}
      {fields.some(({ field }) => isEditable(field)) ? (
        <>
          <Button
            main
            keyDismiss
            text="Сохранить"
            accessibilityLabel="btn_entername_save"
            disabled={isSubmitting}
            isLoadBar={isSubmitting}
            onAction={form.submit}
          />
          {onClose ? (
            <Button
              simple
              keyDismiss
              text="Не сейчас"
              style={styles.later}
              accessibilityLabel="btn_entername_not_now"
              onAction={onClose}
            />
          ) : null}
        </>
      ) : null}
    </View>
  );
}

interface NameInputProps extends Pick<FieldInfo, "title" | "placeholder"> {
  order: FieldOrder<NameField>;
  form: FormStore<Names>;
  name: NameField;
  error?: string;
  editable: boolean;
  onEdit(): void;
}

function NameInput({ order, form, name, onEdit, ...look }: NameInputProps) {
  const value = useFormValue(form, name);
  const change = (text: string) => {
    form.change(name, text);
    onEdit();
  };
  return (
    <TextField
      {...look}
      {...order.join(name)}
      autoCapitalize="words"
      autoCorrect={false}
      autoComplete={AUTOFILL[name]}
      accessibilityLabel={al("textIput_entername", name)}
      input={{ value, onChange: change }}
    />
  );
}

const AUTOFILL = { firstName: "given-name", lastName: "family-name", middleName: "additional-name" } as const;

function Loader() {
  const styles = useStyles(createStyles);
  return (
    <Skeleton enabled backgroundColor="#F4F4F9" borderRadius={4}>
      <View style={styles.form}>
        {[1, 2, 3, 4].map((row) => (
          <View key={row} style={styles.row}>
            <Skeleton.View width={96} height={18} />
            <Skeleton.View height={styles.bar.height} />
          </View>
        ))}
      </View>
    </Skeleton>
  );
}

const createStyles = (({ simple: { indent, itemHeight } }) => ({
  form: { gap: indent.l },
  row: { gap: indent.s },
  bar: { height: itemHeight.little },
  later: { minHeight: itemHeight.s, alignItems: "center", justifyContent: "center" },
})) satisfies StyleFactory;

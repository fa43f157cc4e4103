import type { Validator } from "../../Validates";
import { TextField, type TextFieldProps } from "../TextField";
import { type FormOf, useFormField } from "./useForm";

export interface FormFieldProps<K extends string> extends Omit<TextFieldProps, "input" | "error" | "onBlur"> {
  form: FormOf<K, string>;
  /** Under it the form keeps the text. */
  name: K;
  validate?: Validator;
}

/** A text field of a form. */
export function FormField<K extends string>({ form, name, validate, ...look }: FormFieldProps<K>) {
  const { value = "", onChange, onBlur, error } = useFormField(form, name, validate);
  return <TextField {...look} input={{ value, onChange }} error={error} onBlur={onBlur} />;
}

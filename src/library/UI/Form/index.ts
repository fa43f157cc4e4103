export { FieldOrder } from "./FieldOrder";
export { FormField, type FormFieldProps } from "./FormField";
export { type FormOf, FormStore, useForm, useFormField, useFormStore, useFormValue } from "./useForm";

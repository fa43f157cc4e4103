export { FormField, type FormFieldProps } from "./FormField";
export { type FormOf, type FormStore, useForm, useFormField, useFormStore, useFormValue } from "./useForm";

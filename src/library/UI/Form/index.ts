export { FieldOrder } from "./FieldOrder";
export { FormField } from "./FormField";
export { type FormOf, FormStore, useForm, useFormField, useFormStore, useFormValue } from "./useForm";

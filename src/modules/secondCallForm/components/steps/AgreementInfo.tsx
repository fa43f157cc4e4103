import { useSelector } from "react-redux";
import { type FormStore, useFormField, useFormStore } from "@/library/UI/Form";
import { SwitchOption } from "@/library/UI/SwitchOption";
import { Field } from "@/library/UI/TextField";
import { Validates } from "@/library/Validates";
import { Platform } from "@/services/Platform";
import { slIsSending } from "../../selectors";
import { Step } from "../Step";
import { Subtitle } from "../Subtitle";

interface Consent {
  isTransferPersonalData: boolean;
}

/** Nothing is sent without the client's consent, which he gives anew each time. */
export function AgreementInfo({ onSendForm }: { onSendForm(): unknown }) {
  const isSending = useSelector(slIsSending);
  const form = useFormStore<Consent>({ initial: { isTransferPersonalData: false }, onSubmit: () => onSendForm() });
  return (
    <Step info="agreement" form={form} isBusy={isSending}>
      <Subtitle text={`Подтвердите отправку данных в ${Platform.appName}`} />
      <ConsentField form={form} />
    </Step>
  );
}

function ConsentField({ form }: { form: FormStore<Consent> }) {
  const { value, onChange, error } = useFormField(form, "isTransferPersonalData", Validates.isTrue);
  return (
    <Field error={error}>
      <SwitchOption
        text="Согласие на передачу персональных данных для оформления кредита"
        value={value}
        onValueChange={onChange}
      />
    </Field>
  );
}

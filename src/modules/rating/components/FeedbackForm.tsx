import { useState } from "react";
import { Keyboard, Vibration } from "react-native";
import { I } from "@/library/I";
import { Button } from "@/library/UI/Button";
import { FieldOrder, FormField, useForm } from "@/library/UI/Form";
import { Screen } from "@/library/UI/Screen";
import { Validates } from "@/library/Validates";
import type { RatingProps } from "../RatingScreen";

const SHAKE_MS = 300;

/** What the field is for stands in it until something is written. */
const named = (text: string) => ({ placeholder: I.text(text), "aria-label": I.text(text) });
/** An empty field needs no words, only its colour. */
const isWritten = (text: unknown) => (text ? undefined : "empty");

type FeedbackFormProps = Pick<RatingProps, "email" | "isLoadSend" | "onSendFeedback" | "onCloseFeedback">;

/** What could be better, and where to answer. */
export function FeedbackForm({ email, isLoadSend, onSendFeedback, onCloseFeedback }: FeedbackFormProps) {
  const known = email.trim().toLowerCase();
  const { form, isValid } = useForm({ initial: { email: known, description: "" }, onSubmit: onSendFeedback });
  const [order] = useState(() => new FieldOrder(["email", "description"]));
  const send = () => {
    if (!isValid) Vibration.vibrate(SHAKE_MS);
    void form.submit();
  };
  return (
    <Screen
      title="Обратная связь"
      onBack={() => {
        Keyboard.dismiss();
        void onCloseFeedback();
      }}
      bottom={<Button main text="Отправить" isLoadBar={isLoadSend} disabled={isLoadSend} onAction={send} />}
    >
      <FormField
        {...order.join("email")}
        form={form}
        name="email"
        {...named("Ваш email для ответа")}
        validate={Validates.validateEmail}
        editable={!isLoadSend}
        keyboardType="email-address"
        autoComplete="email"
        autoCapitalize="none"
        autoFocus={!known}
      />
      <FormField
        {...order.join("description")}
        // Its return key begins a new line.
        returnKeyType="default"
        submitBehavior="newline"
        form={form}
        name="description"
        {...named("Расскажите, что мы можем улучшить в приложении")}
        validate={isWritten}
        editable={!isLoadSend}
        multiline
        autoComplete="off"
        autoFocus={Boolean(known)}
      />
    </Screen>
  );
}

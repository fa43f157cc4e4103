import { useEffect } from "react";
import { useFormStore } from "@/library/UI/Form";
import { useActions } from "@/store/useActions";
import { useAppStore } from "@/store/useAppStore";
import { type AnswerName, type Answers, answersToSave } from "../answers";
import { slFormInitValue } from "../selectors";
import { useFormNavigation } from "../steps";

/**
 * The form of a step that starts from what was typed, also when that was never finished, and saves it before it leads on.
 * `complete` adds what the step knows besides its fields.
 */
export function useSavedStep(
  step: keyof ReturnType<typeof slFormInitValue>,
  names: readonly AnswerName[],
  complete = (answers: Answers) => answers,
) {
  const store = useAppStore();
  const { secondCallForm } = useActions();
  const { next } = useFormNavigation();
  const form = useFormStore<Answers>({
    initial: slFormInitValue(store.getState())[step],
    async onSubmit(answers) {
      await secondCallForm.onSave({ form: answersToSave(complete(answers), names) });
      next();
    },
  });
  useEffect(() => {
    let last = form.get().values;
    return form.subscribe(() => {
      const { values } = form.get();
      if (values !== last) void secondCallForm.onSaveDraft({ draft: values });
      last = values;
    });
  }, [form, secondCallForm]);
  return form;
}

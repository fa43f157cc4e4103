import { step4 } from "../../answers";
import { AnswerFields } from "../AnswerFields";
import { Step } from "../Step";
import { Subtitle } from "../Subtitle";
import { useSavedStep } from "../useSavedStep";

export function WorkInfo() {
  const form = useSavedStep("step4", step4);
  return (
    <Step info="work" form={form}>
      <Subtitle text="Сведения о занятости" />
      <AnswerFields
        form={form}
        names={[
          "organization",
          "fieldOfActivity",
          "workPosition",
          "workCity",
          "workPhone",
          "workExperience",
          "workIncome",
          "additionalIncome",
        ]}
      />
    </Step>
  );
}

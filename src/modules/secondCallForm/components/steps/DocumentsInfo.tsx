import { step2 } from "../../answers";
import { AnswerFields } from "../AnswerFields";
import { Step } from "../Step";
import { Subtitle } from "../Subtitle";
import { useSavedStep } from "../useSavedStep";

export function DocumentsInfo() {
  const form = useSavedStep("step2", step2);
  return (
    <Step info="docs" form={form}>
      <Subtitle text="Водительское удостоверение" />
      <AnswerFields form={form} names={["docNumber", "issueDate", "issuedBy"]} />
    </Step>
  );
}

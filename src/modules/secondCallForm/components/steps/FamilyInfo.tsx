import { type StyleFactory, useStyles } from "@/library/theme";
import { useFormValue } from "@/library/UI/Form";
import { View } from "@/library/UI/View";
import { hasPartner, step3 } from "../../answers";
import { AnswerFields } from "../AnswerFields";
import { FamilyStatusField } from "../FamilyStatusField";
import { Step } from "../Step";
import { Subtitle } from "../Subtitle";
import { useSavedStep } from "../useSavedStep";

export function FamilyInfo() {
  const styles = useStyles(createStyles);
  const form = useSavedStep("step3", step3);
  const isMarried = hasPartner(useFormValue(form, "familyStatus"));
  return (
    <Step info="family" form={form}>
      <Subtitle text="Сведения о семье" />
      <View>
        <FamilyStatusField form={form} />
        <View collaps isShow={isMarried} style={styles.partner}>
          <AnswerFields
            form={form}
            isOff={!isMarried}
            names={["partnerFullName", "partnerBirthDate", "partnerPhone", "partnerIncome"]}
          />
        </View>
      </View>
      <AnswerFields form={form} names={["numOfChildren"]} />
    </Step>
  );
}

const createStyles = (({ simple: { indent } }) => ({
  partner: { gap: indent.l, paddingTop: indent.l },
})) satisfies StyleFactory;

import { useState } from "react";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { formatNumber, NO_BREAK_SPACE } from "@/library/Utils/numbers";
import { Analytics } from "@/services/Analytics";
import { useActions } from "@/store/useActions";
import { refuse } from "../../refuse";
import { useEntered } from "../../useEntered";
import { useWizard } from "../../wizard";
import { StepFrame } from "../StepFrame";
import { UnitField } from "../UnitField";
import { useStepWay } from "./useStepWay";

const LOWEST_PRICE = 50_000;
const SIGN = `${NO_BREAK_SPACE}₽`;
const TOO_CHEAP = `К сожалению, мы не публикуем объявления о продаже автомобилей cтоимостью ниже ${formatNumber(LOWEST_PRICE)}${SIGN}`;
/** Room for nine digits and their spaces. */
const LONGEST = 11;

/** What the car costs. */
export function AddPrice() {
  const { adsubmission } = useActions();
  const { isFromPreview, submitText, goBack, goOn } = useStepWay("addCity", "addPhoto");
  const { isEdit } = useWizard();
  const [price, enter] = useEntered("price");
  const [isRefused, setRefused] = useState(false);

  const submit = () => {
    if (!price || price < LOWEST_PRICE) {
      setRefused(true);
      return refuse();
    }
    void adsubmission.onSavePrice({ price });
    goOn(() => Analytics.customEvent(ANALYTICS_EVENT_TYPE.ADFORM_STEP_COST, { isEdit }));
  };
  return (
    <StepFrame
      title="Цена"
      board={isEdit ? undefined : { title: "Укажите цену", text: "Постарайтесь указать среднерыночную стоимость" }}
      submitText={submitText}
      onSubmit={submit}
      onBack={goBack}
      hideBack={isFromPreview}
    >
      <UnitField
        title={`Цена авто,${SIGN}`}
        keyboardType="number-pad"
        maxLength={LONGEST}
        value={price ? String(price) : ""}
        height={48}
        error={isRefused && TOO_CHEAP}
        onChange={(digits) => {
          enter(Number(digits) || undefined);
          setRefused(false);
        }}
      />
    </StepFrame>
  );
}

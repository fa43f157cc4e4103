import { useState } from "react";
import { PlaceApp } from "@/library/constants/places";
import { Notice } from "@/library/UI/Notice";
import { clickstreamEvents } from "@/services/Clickstream";
import { CreditForms } from "@/smartComponents/credits";

/** The loans that can be asked for without a car. */
export function Landing() {
  const [analyticsParams] = useState(() => {
    const { place = PlaceApp.pos, point } = clickstreamEvents.lastLeadStartPoint ?? {};
    return { place, point };
  });
  const [isEmpty, setEmpty] = useState(false);
  return isEmpty ? (
    <Notice
      title="Нет предложений"
      text="Не получилось узнать условия банков. Попробуйте ещё раз"
      onRetry={() => setEmpty(false)}
    />
  ) : (
    <CreditForms
      accessibilityLabel="forms"
      endpoint="landing"
      analyticsParams={analyticsParams}
      onInit={(hasForms) => setEmpty(!hasForms)}
    />
  );
}

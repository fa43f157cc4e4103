import { useState } from "react";
import { PlaceApp } from "@/library/constants/places";
import { Notice } from "@/library/UI/Notice";
import { Screen } from "@/library/UI/Screen";
import { clickstreamEvents } from "@/services/Clickstream";
import { CreditForms } from "@/smartComponents/credits";
import { TITLE } from "./title";

/** The loans that can be asked for without a car. */
export function Landing({ onClose }: { onClose(): void }) {
  const [analyticsParams] = useState(() => {
    const { place = PlaceApp.pos, point } = clickstreamEvents.lastLeadStartPoint ?? {};
    return { place, point };
  });
  const [isEmpty, setEmpty] = useState(false);
  return (
    <Screen isList title={TITLE} onBack={onClose}>
      {isEmpty ? (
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
      )}
    </Screen>
  );
}

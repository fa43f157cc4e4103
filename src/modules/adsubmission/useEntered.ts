import { useState } from "react";
import { useSelector } from "react-redux";
import { slTargetAd } from "@/store/selectors/ad";
import { useActions } from "@/store/useActions";
import { slIsEditMod } from "./selectors";
import type { Entered } from "./types";

/**
 * What is entered in a step. It starts from what the ad has, and gets there when the step is confirmed. Until then a new
 * ad keeps it beside its car, so that whoever breaks off finds it again.
 */
export function useEntered<Name extends keyof Entered>(name: Name, saved: Required<Entered>[Name]) {
  const { adsubmission } = useActions();
  const isNew = !useSelector(slIsEditMod);
  const { car_id: carId, entered } = useSelector(slTargetAd);
  const [value, setValue] = useState((isNew ? entered?.[name] : undefined) ?? saved);
  const keep = (next: Entered[Name]) => {
    if (isNew) void adsubmission.onEnter({ carId, entered: { [name]: next } });
  };
  return {
    value,
    change(next: Required<Entered>[Name]) {
      setValue(next);
      keep(next);
    },
    /** To be called when the ad gets it. */
    forget: () => keep(undefined),
  };
}

import { useState } from "react";
import { useSelector } from "react-redux";
import { slTargetAd } from "@/store/selectors/ad";
import type { RootState } from "@/store/types";
import { useActions } from "@/store/useActions";
import { isAd } from "./isAd";
import type { Entered } from "./types";

type Value<Name extends keyof Entered> = NonNullable<Entered[Name]>;

const slNewAd = ({ ad }: RootState) => ad.targetInfoAd;

/**
 * What is entered in a step. It starts from what the ad has, and gets there when the step is confirmed. Until then a new
 * ad keeps it beside its car, so that whoever breaks off finds it again, also when he goes on from the list of his ads.
 */
export function useEntered<Name extends keyof Entered, Saved extends Entered[Name]>(name: Name, saved: Saved) {
  const { adsubmission } = useActions();
  const { car_id: carId } = useSelector(slTargetAd);
  const newAd = useSelector(slNewAd);
  const isNew = isAd(newAd, carId);
  const [value, setValue] = useState<Value<Name> | Saved>(() => (isNew ? newAd.entered?.[name] : undefined) ?? saved);
  const keep = (next: Entered[Name]) => {
    if (isNew) void adsubmission.onEnter({ carId, entered: { [name]: next } });
  };
  return {
    value,
    change(next: Value<Name> | Saved) {
      setValue(next);
      keep(next);
    },
    /** To be called when the ad gets it. */
    forget: () => keep(undefined),
  };
}

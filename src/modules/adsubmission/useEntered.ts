import { useSelector } from "react-redux";
import { slEnteredAd } from "@/store/selectors/ad";
import { useActions } from "@/store/useActions";
import type { AdData } from "./types";

/**
 * A part of the ad as its step shows it, and what changes it. What is entered is kept at once, so that whoever breaks
 * off finds it again; the ad gets it when the step is confirmed.
 */
export function useEntered<Name extends keyof AdData>(name: Name) {
  const { adsubmission } = useActions();
  const { car_id: carId, data } = useSelector(slEnteredAd);
  const enter = (value: AdData[Name]) => void adsubmission.onEnter({ carId, data: { [name]: value } });
  return [data?.[name], enter] as const;
}

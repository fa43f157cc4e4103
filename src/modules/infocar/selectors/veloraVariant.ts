import { Config } from "@/services/Config";
import { slConfigUpdate } from "@/store/selectors/config";
import { createSelector } from "@/store/selectors/createSelector";
import type { RootState } from "@/store/types";

/** The product's own cars have widgets of their own, each behind a flag. */
const slVariant = (flag: string) =>
  createSelector(
    [({ searcher }: RootState) => searcher.openCar.is_velora_car, slConfigUpdate],
    (isVeloraCar) => Boolean(isVeloraCar) && Config.checkFlag(flag),
  );
export const slIsVeloraVin = slVariant("isVeloraCarVinWidgetVariantEnabled");
export const slIsVeloraInspection = slVariant("isVeloraCarInspectionWidgetVariantEnabled");

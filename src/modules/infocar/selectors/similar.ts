import { number, record } from "@/library/Utils/shapes";
import { Config } from "@/services/Config";
import type { AutoListItem } from "@/store/selectors/cars/autoList";
import { slSimilarCars } from "@/store/selectors/cars/lists";
import { slConfigUpdate } from "@/store/selectors/config";
import { slConstant } from "@/store/selectors/constants";
import { createSelector } from "@/store/selectors/createSelector";

/** A place in the strip of similar cars. One without a car offers help in choosing. */
export interface SimilarSlot {
  id: string;
  car?: AutoListItem;
}

const slCarSelection = slConstant(
  "promo.carSelection",
  record({}, { similarCars: record({}, { start: number, interval: number }) }),
);
const USUAL = { start: 2, interval: 10 };

export const slSimilarSlots = createSelector(
  [slSimilarCars, slCarSelection, slConfigUpdate],
  ({ data }, selection): SimilarSlot[] => {
    const { start, interval = 0 } = selection?.similarCars ?? USUAL;
    const isOffered = (place: number) => {
      if (start === undefined || !Config.checkFlag("isCarSelect")) return false;
      const behind = place - (start - 1);
      return behind === 0 || (behind > 0 && interval > 0 && behind % interval === 0);
    };
    return data.flatMap((car, place) => [
      ...(isOffered(place) ? [{ id: `offer-${place}` }] : []),
      { id: car.uuid, car },
    ]);
  },
);

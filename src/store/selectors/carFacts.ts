import { slAutoInfo } from "./cars/openCar";
import { createSelector } from "./createSelector";
import { slCreditFlyer, slScheduleStringData } from "./creditFlyer";
import { slBanners, slFlyerFacts, turnAmong } from "./flyers";

/** On the card of a car, and on pages that open from it, rules and texts of flyers may also refer to the car. */
export const slCarFacts = createSelector(
  [slFlyerFacts, slScheduleStringData, slAutoInfo, slCreditFlyer, slBanners],
  (facts, data, { idCar, uuid, isCreditCar }, creditFlyer, banners) => ({
    ...facts,
    ...data,
    openCar: {
      ...data.openCar,
      creditWidget: { isShow: isCreditCar },
      isOrderFinara: facts.creditStatus.finara?.car?.uuid === uuid,
    },
    randomain: turnAmong(banners, idCar),
    isShowCreditFlyer: creditFlyer !== undefined,
  }),
);

import { slAutoInfo } from "@/store/selectors/cars/openCar";
import { createSelector } from "@/store/selectors/createSelector";
import { slCreditFlyer, slScheduleStringData } from "@/store/selectors/creditFlyer";
import { slBanners, slFlyerFacts, slGetFlyersForPlace, turnAmong } from "@/store/selectors/flyers";

/** On the card, rules and texts of flyers may also refer to the car. */
const slCarFacts = createSelector(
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

const slCarInfoFlyers = slGetFlyersForPlace("carInfo", slCarFacts);

/** The flyers of the card by their place on it. Of two at one place the lighter one is shown. */
export const slFlyerForCar = createSelector(
  [slCarInfoFlyers],
  (flyers) => new Map(flyers.map((flyer) => [flyer.position, flyer])),
);
export type CarFlyer = ReturnType<typeof slCarInfoFlyers>[number];

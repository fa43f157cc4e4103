import { slCarFacts } from "@/store/selectors/carFacts";
import { createSelector } from "@/store/selectors/createSelector";
import { slGetFlyersForPlace } from "@/store/selectors/flyers";

const slCarInfoFlyers = slGetFlyersForPlace("carInfo", slCarFacts);

/** The flyers of the card by their place on it. Of two at one place the lighter one is shown. */
export const slFlyerForCar = createSelector(
  [slCarInfoFlyers],
  (flyers) => new Map(flyers.map((flyer) => [flyer.position, flyer])),
);
export type CarFlyer = ReturnType<typeof slCarInfoFlyers>[number];

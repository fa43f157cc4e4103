/*
 * Gathers the flyers and the buyout banner of a published car.
 */
import { useSelector } from "react-redux";
import { slAutoInfo } from "@/store/selectors/cars/openCar";
import { slFlyerForCar } from "../../selectors/flyers";
import { slBuyoutBannerCardAuto } from "../../selectors/offers";
import { useCardHost } from "../host";
import { OfferFlyers } from "../OfferFlyers";

export function OfferFlyersRow() {
  const flyers = useSelector(slFlyerForCar);
  const buyout = useSelector(slBuyoutBannerCardAuto);
  const { isPublished } = useSelector(slAutoInfo);
  const { openBuyout } = useCardHost();
  if (!isPublished) return null;
  // Positions are taken in this order and gaps are dropped: with flyers at 2 and 4, the list holds
  // those two. Without a buyout its falsy value is passed on, and no handler is made.
  return (
    <OfferFlyers
      flyers={[2, 3, 4].flatMap((position) => flyers.get(position) ?? [])}
      buyout={buyout && { advertisement: buyout.advertisement, onOpen: openBuyout }}
    />
  );
}

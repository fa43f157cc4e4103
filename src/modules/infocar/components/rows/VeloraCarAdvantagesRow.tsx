/*
 * Shows the advantages banners if the car is a Velora car and the user has access; the publication
 * state plays no part here.
 */
import { useSelector } from "react-redux";
import { useAccess } from "@/library/AccessLayer";
import { slAutoInfo } from "@/store/selectors/cars/openCar";
import { slVeloraCarAdvantagesBanners } from "../../selectors/offers";
import { VeloraCarAdvantages } from "../VeloraCarAdvantages";

export function VeloraCarAdvantagesRow() {
  const banners = useSelector(slVeloraCarAdvantagesBanners);
  const { isVeloraCar } = useSelector(slAutoInfo);
  const hasAccess = useAccess();
  return isVeloraCar && hasAccess ? <VeloraCarAdvantages banners={banners} /> : null;
}

import { useSelector } from "react-redux";
import { slAutoInfo } from "@/store/selectors/cars/openCar";
import { slAccess } from "@/store/selectors/user";
import { slVeloraCarAdvantagesBanners } from "../../selectors/offers";
import { VeloraCarAdvantages } from "../VeloraCarAdvantages";

export function VeloraCarAdvantagesRow() {
  const banners = useSelector(slVeloraCarAdvantagesBanners);
  const { isVeloraCar } = useSelector(slAutoInfo);
  const hasAccess = useSelector(slAccess);
  return isVeloraCar && hasAccess ? <VeloraCarAdvantages banners={banners} /> : null;
}

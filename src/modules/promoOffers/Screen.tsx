import { BindComponent } from "@/library/screens";
import { placeholder } from "../Placeholder";
import { PROMO_OFFERS_CLOSE } from "./types";

export default BindComponent(placeholder("promoOffers", PROMO_OFFERS_CLOSE));

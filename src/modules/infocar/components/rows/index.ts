import type { ComponentType } from "react";
import { WidgetsAlias as W, type WidgetId } from "../../widgets";
import { AdReviewRow } from "./AdReviewRow";
import { Banner1Row } from "./Banner1Row";
import { CarPriceHeaderRow } from "./CarPriceHeaderRow";
import { CityAndStatsRow } from "./CityAndStatsRow";
import { ComplaintRow } from "./ComplaintRow";
import { CreditApplicationRow } from "./CreditApplicationRow";
import { CreditFlyerRow } from "./CreditFlyerRow";
import { DeliveryOldRow } from "./DeliveryOldRow";
import { DeliveryRow } from "./DeliveryRow";
import { ExpertInspectionRow } from "./ExpertInspectionRow";
import { GalleryRow } from "./GalleryRow";
import { GuaranteeRow } from "./GuaranteeRow";
import { HeaderSpacerRow } from "./HeaderSpacerRow";
import { KaskoRow } from "./KaskoRow";
import { OfferFlyersRow } from "./OfferFlyersRow";
import { OptionsRow } from "./OptionsRow";
import { AdWriteChatRow, DescriptionRow, PartnersDataRow, SpecsRow } from "./plain";
import { SafeDealRow } from "./SafeDealRow";
import { SimilarCarsRow } from "./SimilarCarsRow";
import { TradeInRow } from "./TradeInRow";
import { VeloraCarAdvantagesRow } from "./VeloraCarAdvantagesRow";
import { VeloraFlyerRow } from "./VeloraFlyerRow";
import { VinCheckRow } from "./VinCheckRow";

/**
 * What draws each row of the card. A row reads the open car from the store, decides whether it has something to show,
 * and renders nothing otherwise.
 */
export const rows: Record<WidgetId, ComponentType> = {
  [W.HeaderSpacer]: HeaderSpacerRow,
  [W.Specs]: SpecsRow,
  [W.Description]: DescriptionRow,
  [W.PartnersData]: PartnersDataRow,
  [W.AdWriteChat]: AdWriteChatRow,
  [W.CarPriceHeader]: CarPriceHeaderRow,
  [W.CityAndStats]: CityAndStatsRow,
  [W.AdReview]: AdReviewRow,
  [W.Gallery]: GalleryRow,
  [W.CreditFlyer]: CreditFlyerRow,
  [W.Guarantee]: GuaranteeRow,
  [W.VeloraFlyer]: VeloraFlyerRow,
  [W.VinCheck]: VinCheckRow,
  [W.VeloraCarAdvantages]: VeloraCarAdvantagesRow,
  [W.OfferFlyers]: OfferFlyersRow,
  [W.ExpertInspection]: ExpertInspectionRow,
  [W.CreditApplication]: CreditApplicationRow,
  [W.Banner1]: Banner1Row,
  [W.Kasko]: KaskoRow,
  [W.TradeIn]: TradeInRow,
  [W.DeliveryOld]: DeliveryOldRow,
  [W.Delivery]: DeliveryRow,
  [W.SafeDeal]: SafeDealRow,
  [W.Options]: OptionsRow,
  [W.Complaint]: ComplaintRow,
  [W.SimilarCars]: SimilarCarsRow,
};

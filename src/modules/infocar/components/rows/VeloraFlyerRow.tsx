/*
 * Shows the promo flyer for a Velora car to users with access. What its button does depends on a
 * config flag: it either scrolls the card to the reports or asks for them with an information
 * request.
 */
import { useSelector } from "react-redux";
import { useAccess } from "@/library/AccessLayer";
import { CAR_INFO_BTN_TYPE } from "@/library/constants/cars";
import { PlaceApp, PointApp } from "@/library/constants/places";
import { Config } from "@/services/Config";
import { slAutoInfo } from "@/store/selectors/cars/openCar";
import { useActions } from "@/store/useActions";
import { WidgetsAlias } from "../../widgets";
import { useCardHost } from "../host";
import { VeloraFlyer } from "../VeloraFlyer";

export function VeloraFlyerRow() {
  const { isVeloraCar } = useSelector(slAutoInfo);
  const hasAccess = useAccess();
  const { infocar } = useActions();
  const host = useCardHost();
  if (!isVeloraCar || !hasAccess) return null;

  // The flag is read at the press, not while rendering, so a change of config counts without a new
  // render.
  const getReports = () => {
    // Then the reports lie on the card itself.
    if (Config.checkFlag("isDownloadDiagnosticCard")) {
      // Scrolling sends no request, so the press is reported separately here.
      const params = [{ name: "place", value: PlaceApp.infocar }];
      void infocar.onSendClickStream({ event: PointApp.veloraPromoPress, params });
      host.scrollTo(WidgetsAlias.VinCheck);
    } else {
      void infocar.onRequestInfo({ type: CAR_INFO_BTN_TYPE.VELORA_CAR_GET_REPORT_PROMO, info: "get_report_promo" });
    }
  };
  return <VeloraFlyer onGetReports={getReports} />;
}

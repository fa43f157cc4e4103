import { useSelector } from "react-redux";
import { PlaceApp } from "@/library/constants/places";
import { type StyleFactory, useStyles } from "@/library/theme";
import { PromoFlyer } from "@/library/UI/PromoFlyer";
import { useActions } from "@/store/useActions";
import { slFlyerForCar } from "../../selectors/flyers";

const PLACE = { place: PlaceApp.infocar };

export function Banner1Row() {
  const styles = useStyles(createStyles);
  const flyer = useSelector(slFlyerForCar).get(1);
  const { infocar } = useActions();
  if (!flyer) return null;
  return (
    <PromoFlyer
      {...flyer}
      type={flyer.type ?? "v2"}
      analyticsArg={PLACE}
      style={styles.flyer}
      onOpenPromo={(banner) => void infocar.onOpenPromo(banner)}
      onClose={(banner) => void infocar.onCloseBanner(banner)}
    />
  );
}

const createStyles = (({ simple: { borderRadius, indent } }) => ({
  flyer: { marginHorizontal: indent.l, marginTop: indent.l, marginBottom: 0, borderRadius: borderRadius.l },
})) satisfies StyleFactory;

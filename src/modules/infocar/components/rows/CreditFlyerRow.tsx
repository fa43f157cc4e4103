/*
 * Fills one place on the card, for users who have access, with the first of these that is
 * available: the flyer at position 0, the credit offer, or a plain separator. A flyer and an offer
 * share the CreditFlyer look but differ in what a press does: the flyer opens its link and reports
 * the press, while the offer opens a credit modal of the card's host.
 */
import { useSelector } from "react-redux";
import { useAccess } from "@/library/AccessLayer";
import { al } from "@/library/al";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { PlaceApp } from "@/library/constants/places";
import { Separator } from "@/library/UI/Separator";
import { Analytics } from "@/services/Analytics";
import { slAutoInfo } from "@/store/selectors/cars/openCar";
import { slCreditFlyer } from "@/store/selectors/creditFlyer";
import { useActions } from "@/store/useActions";
import { slFlyerForCar } from "../../selectors/flyers";
import { CreditFlyer } from "../CreditFlyer";
import { useCardHost } from "../host";

export function CreditFlyerRow() {
  const flyer = useSelector(slFlyerForCar).get(0);
  const offer = useSelector(slCreditFlyer);
  const { uuid, isPublished } = useSelector(slAutoInfo);
  const hasAccess = useAccess();
  const { infocar } = useActions();
  if (!hasAccess) return null;
  // The flyer wins over the offer. The uuid and publication tests apply to the offer alone, and if
  // they fail the separator takes its place.
  if (!flyer) return offer && uuid && isPublished ? <CreditOffer offer={offer} /> : <Separator height="m" />;
  const { title, mainText, btnText, toolTip, colors, advertisement, link, analyticsEvent } = flyer;
  const open = () => {
    void infocar.onOpenPromo({ uri: link });
    // Place comes after the spread, so it replaces a place that the flyer's own params may carry.
    Analytics.customEvent(ANALYTICS_EVENT_TYPE.BANNER_PRESS, { ...analyticsEvent.params, place: PlaceApp.infocar });
  };
  // A flyer without a link gets no handler at all, so open never runs with an empty uri.
  return (
    <CreditFlyer
      title={title}
      text={mainText}
      btnText={btnText}
      toolTip={toolTip}
      colors={colors}
      advertisement={advertisement}
      accessibilityLabel={al("infocar", "creditFlyer")}
      onAction={link ? open : undefined}
    />
  );
}

/** What the user could borrow for the car. */
function CreditOffer({ offer }: { offer: NonNullable<ReturnType<typeof slCreditFlyer>> }) {
  // The modal belongs to the host; the offer's type tells it which one to open.
  const { openCreditModal } = useCardHost();
  const { type, image, title, text, btnText, colors, toolTip, advertisement } = offer;
  return (
    <CreditFlyer
      title={title}
      text={text}
      btnText={btnText}
      image={image ? { uri: image } : undefined}
      colors={colors}
      toolTip={toolTip}
      advertisement={advertisement}
      accessibilityLabel={al("infocar", "creditFlyer")}
      onAction={() => openCreditModal(type)}
    />
  );
}

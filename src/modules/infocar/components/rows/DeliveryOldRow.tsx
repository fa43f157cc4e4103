/*
 * Shows the delivery block for a published car whose delivery selector says isShow. Texts and
 * prices come ready from that selector, and the block's button sends an information request of the
 * delivery type. If there are tariffs, the body also holds a button that opens the choice of a
 * city. The chosen city comes back through the store, so the two components pass no props to each
 * other.
 */
import { useSelector } from "react-redux";
import { al } from "@/library/al";
import { CAR_INFO_BTN_TYPE, REGION_DELIVERY } from "@/library/constants/cars";
import { I } from "@/library/I";
import { images, type StyleFactory, useStyles } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import { Image } from "@/library/UI/Image";
import { Text } from "@/library/UI/Text";
import { slAutoInfo, slTargetSelectCity } from "@/store/selectors/cars/openCar";
import { useActions } from "@/store/useActions";
import { slDeliveryWidget } from "../../selectors/delivery";
import { SpecialForms } from "../SpecialForms";

/**
 * Also the base of the button's label, which al builds from it below.
 */
const LABEL = al("infocar", "autoDeilvery");

/** What it costs to bring the car to a city that the user chooses. */
export function DeliveryOldRow() {
  const { infocar } = useActions();
  const { isPublished } = useSelector(slAutoInfo);
  const delivery = useSelector(slDeliveryWidget);
  if (!isPublished || !delivery.isShow) return null;
  const { item1, item2, empty, toolTip, tariffs } = delivery;
  // The city button depends on tariffs having at least one key: for an empty object the body is
  // null, though the rest of the block stays.
  return (
    <SpecialForms
      title="Доставка авто"
      icon={images.IC_BOX}
      {...{ item1, item2, empty, toolTip }}
      renderBody={() => (Object.keys(tariffs).length > 0 ? <CityButton /> : null)}
      accessibilityLabel={LABEL}
      buttonAccessibilityLabel={al(LABEL, "openChat")}
      onAction={() => void infocar.onRequestInfo({ type: CAR_INFO_BTN_TYPE.DELIVERY })}
    />
  );
}

function CityButton() {
  const styles = useStyles(createStyles);
  const { infocar } = useActions();
  const { title } = useSelector(slTargetSelectCity);
  // The title that equals REGION_DELIVERY is shown as it is, since it is not put after "В г.".
  // Another title, say Казань, goes to I.text as "В г. Казань".
  return (
    <Button style={styles.city} onAction={() => void infocar.onOpenSelectCityDelivery()}>
      <Image source={images.IC_UP_DOWN} resizeMode="contain" style={styles.icon} />
      <Text style={styles.name}>{title === REGION_DELIVERY ? title : I.text(`В г. ${title}`)}</Text>
    </Button>
  );
}

const createStyles = (({ color, simple: { indent } }) => ({
  city: { flexDirection: "row", alignItems: "center", alignSelf: "flex-start", marginTop: indent.l },
  icon: { width: 16, height: 16, marginRight: indent.s },
  name: { flexShrink: 1, color: color.TEXT },
})) satisfies StyleFactory;

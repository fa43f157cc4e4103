/*
 * Draws the delivery form for a published car when the selector says isShow; the key gives each
 * uuid a newly mounted form.
 */
import { useSelector } from "react-redux";
import { slAutoInfo } from "@/store/selectors/cars/openCar";
import { slDeliveryWidgetV2 } from "../../selectors/delivery";
import { DeliveryForm } from "../DeliveryForm";

/** The delivery as the server lays it out. */
export function DeliveryRow() {
  const { uuid, isPublished } = useSelector(slAutoInfo);
  const delivery = useSelector(slDeliveryWidgetV2);
  return isPublished && delivery.isShow ? <DeliveryForm key={uuid} {...delivery} /> : null;
}

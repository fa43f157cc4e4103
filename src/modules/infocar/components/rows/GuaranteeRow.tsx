/*
 * Shows the guarantee with its hint, followed by a Strip, if the car is published and the selector
 * yields a warranty.
 */
import { useSelector } from "react-redux";
import { slAutoInfo } from "@/store/selectors/cars/openCar";
import { slWarrantyWidget } from "../../selectors/offers";
import { Guarantee } from "../Guarantee";
import { Strip } from "../Strip";

export function GuaranteeRow() {
  const warranty = useSelector(slWarrantyWidget);
  const { isPublished } = useSelector(slAutoInfo);
  if (!warranty || !isPublished) return null;
  return (
    <>
      <Guarantee hint={warranty.hint} />
      <Strip />
    </>
  );
}

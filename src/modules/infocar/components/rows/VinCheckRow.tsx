/*
 * Shows the VIN report of a published car. As with the inspection row, the variant is chosen
 * before isShow is tested, so a hidden Velora report is not replaced by the common one.
 */
import { useSelector } from "react-redux";
import { slAutoInfo } from "@/store/selectors/cars/openCar";
import { slIsVeloraVin } from "../../selectors/veloraVariant";
import { slVeloraCarVinReport, slVinReportWidget } from "../../selectors/vinReport";
import { Strip } from "../Strip";
import { CommonVinForm, VeloraСarVinForm } from "../VinForm";

/** The history of a used car. */
export function VinCheckRow() {
  const { uuid, isPublished } = useSelector(slAutoInfo);
  const isVelora = useSelector(slIsVeloraVin);
  const common = useSelector(slVinReportWidget);
  const velora = useSelector(slVeloraCarVinReport);
  if (!isPublished) return null;
  // In both variants the key mounts a new form when the uuid changes.
  if (isVelora) return velora.isShow ? <VeloraСarVinForm key={uuid} {...velora} /> : null;
  return common.isShow ? (
    <>
      <CommonVinForm key={uuid} {...common} />
      <Strip />
    </>
  ) : null;
}

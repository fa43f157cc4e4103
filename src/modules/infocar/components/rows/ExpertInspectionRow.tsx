/*
 * Shows the inspection report of a published car in one of two variants. The variant is chosen
 * first and its own isShow is tested after that, so a hidden Velora report does not fall back to
 * the common one. The common form brings a Strip below it, the Velora form does not.
 */
import { useSelector } from "react-redux";
import { slAutoInfo } from "@/store/selectors/cars/openCar";
import { slCarInspectionWidget, slVeloraCarInspectionWidget } from "../../selectors/inspection";
import { slIsVeloraInspection } from "../../selectors/veloraVariant";
import { CommonCarReportForm, VeloraCarReportForm } from "../ReportForm";
import { Strip } from "../Strip";

/** An expert's report on a used car. */
export function ExpertInspectionRow() {
  const { isPublished } = useSelector(slAutoInfo);
  const isVelora = useSelector(slIsVeloraInspection);
  const common = useSelector(slCarInspectionWidget);
  const velora = useSelector(slVeloraCarInspectionWidget);
  if (!isPublished) return null;
  if (isVelora) return velora.isShow ? <VeloraCarReportForm {...velora} /> : null;
  return common.isShow ? (
    <>
      <CommonCarReportForm {...common} />
      <Strip />
    </>
  ) : null;
}

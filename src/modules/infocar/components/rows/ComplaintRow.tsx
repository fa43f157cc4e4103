/*
 * Offers a way to complain about the open car. The selector folds the publication state, the
 * config flag and the uuid into one value, so the row has a single test for whether to draw.
 */
import { useSelector } from "react-redux";
import { Config } from "@/services/Config";
import { slAutoInfo } from "@/store/selectors/cars/openCar";
import { slConfigUpdate } from "@/store/selectors/config";
import { createSelector } from "@/store/selectors/createSelector";
import type { RootState } from "@/store/types";
import { useActions } from "@/store/useActions";
import { ComplaintWidget } from "../Complaint/ComplaintWidget";
import { useCardHost } from "../host";

/** The car about which users may complain. */
const slCarUuid = createSelector([slAutoInfo, slConfigUpdate], ({ isPublished, uuid }) =>
  isPublished && Config.checkFlag("isShowComplaintWidget") ? uuid : "",
);

export function ComplaintRow() {
  const carUuid = useSelector(slCarUuid);
  const isAuth = useSelector(({ options }: RootState) => options.isAuth);
  const { infocar } = useActions();
  const { showToast } = useCardHost();
  // This exit comes after the hooks, since React needs them to run in the same order on each
  // render.
  if (!carUuid) return null;
  return (
    <ComplaintWidget
      carUuid={carUuid}
      isAuth={isAuth}
      onOpenAuthModal={infocar.onOpenAuthModalFromComplaintWidget}
      showToast={showToast}
    />
  );
}

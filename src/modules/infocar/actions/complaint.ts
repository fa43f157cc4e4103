import type { Action } from "@/store/types";
import { watchCar } from "../shown";
import { INFOCAR_COMPLAINT_WIDGET_OPEN_AUTH_MODAL } from "../types";

/** Only users can complain: the login opens first, and the form after it if the card still shows the car. */
export const onOpenAuthModalFromComplaintWidget: Action<{ onSuccess(): void }> =
  ({ onSuccess }, func) =>
  async (dispatch, getState) => {
    const isSameCar = watchCar(getState);
    const callback = () => isSameCar() && onSuccess();
    await dispatch(func.kavoid.setActionForSuccessAuth({ callback }, func));
    dispatch({ type: INFOCAR_COMPLAINT_WIDGET_OPEN_AUTH_MODAL });
  };

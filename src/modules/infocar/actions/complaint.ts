import { watch } from "@/store/session";
import type { Action } from "@/store/types";
import { INFOCAR_COMPLAINT_WIDGET_OPEN_AUTH_MODAL } from "../types";

/** Only users can complain: the login opens first, and the form after it if the card still shows the car. */
export const onOpenAuthModalFromComplaintWidget: Action<{ onSuccess(): void }> =
  ({ onSuccess }, func) =>
  async (dispatch, getState) => {
    const isSameCar = watch(getState, { car: true, screen: "infocar", login: true });
    const callback = () => isSameCar() && onSuccess();
    await dispatch(func.kavoid.setActionForSuccessAuth({ callback }, func));
    dispatch({ type: INFOCAR_COMPLAINT_WIDGET_OPEN_AUTH_MODAL });
  };

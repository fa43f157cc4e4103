import { ClientTokenType, RestV2 } from "@/api";
import { I } from "@/library/I";
import { log } from "@/library/log";
import { Toast } from "@/library/Toast";
import type { Action } from "@/store/types";
import { ENTER_NAME_CLOSE } from "../types";

export const onDeleteProfile: Action = (_params, func) => async (dispatch) => {
  dispatch({ type: ENTER_NAME_CLOSE });
  try {
    await RestV2.request("deleteUserV2", { tokens: [ClientTokenType.JWT] });
  } catch (error) {
    log("@func", "entername.onDeleteProfile err", error);
    Toast.show(I.text("Что-то пошло не так!"));
    return;
  }
  await dispatch(func.profile.onLogout({}, func));
  Toast.show(I.text("Профиль удален!"));
};

import { Navigation } from "@/services/Navigation";
import type { Action } from "@/store/types";
import { sends } from "../../sends";
import { OFFLINE_OFF, OFFLINE_ON } from "../types";

/** These show the state of their own connection. */
const withoutNotice = ["chat", "listchat"];

const show: Action = () => async (dispatch) => {
  if (!withoutNotice.includes(Navigation.getTargetScreen())) dispatch({ type: OFFLINE_ON });
};

export const offlineActions = { show, close: sends(OFFLINE_OFF) };

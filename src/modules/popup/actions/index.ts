import { type Link, sends } from "../../sends";
import { POPUP_OPEN_POPUP } from "../types";
import { onLoadPopups } from "./onLoadPopups";

export const popupActions = {
  onLoadPopups,
  onInitDeeplink: sends<Link>(POPUP_OPEN_POPUP, ({ infoUrl }) => ({ currentId: infoUrl.parameters.id })),
};

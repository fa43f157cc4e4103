import { type Link, later, sends } from "../../later";
import { POPUP_OPEN_POPUP } from "../types";

export const popupActions = {
  onLoadPopups: later(),
  onInitDeeplink: sends<Link>(POPUP_OPEN_POPUP, ({ infoUrl }) => ({ currentId: infoUrl.parameters.id })),
};

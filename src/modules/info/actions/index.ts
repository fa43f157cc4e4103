import { sends } from "../../sends";
import { INFO_OPEN } from "../types";

export const infoActions = {
  onOpenInfo: sends<{ mod: string; option?: object; [parameter: string]: unknown }>(
    INFO_OPEN,
    ({ mod, option, ...params }) => ({ mod, option, params }),
  ),
};

import { sends } from "../../sends";
import { INFOCAR_OPEN_AD } from "../types";
import { onCloseBanner } from "./onCloseBanner";

export const infocarActions = {
  onCloseBanner,
  openAdInMarket: sends<{ uuid: string }>(INFOCAR_OPEN_AD, ({ uuid }) => ({ id: uuid })),
};

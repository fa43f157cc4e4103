import { sends } from "../../later";
import { INFOCAR_OPEN_AD } from "../types";

export const infocarActions = {
  openAdInMarket: sends<{ uuid: string }>(INFOCAR_OPEN_AD, ({ uuid }) => ({ id: uuid })),
};

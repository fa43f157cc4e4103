import { sends } from "@/feature";
import { INFOCAR_OPEN_AD } from "../types";
import { onCloseBanner } from "./onCloseBanner";

export const infocarActions = {
  onCloseBanner,
  openAdInMarket: sends(INFOCAR_OPEN_AD, ({ uuid }: { uuid: string }) => ({ id: uuid })),
};

declare module "@/store/methods" {
  interface MethodRegistry {
    infocar: typeof infocarActions;
  }
}

import { type Link, sends } from "@/feature";
import { LISTCAR_INIT_DEEPLINK } from "../types";
import { onLoadCarsInit } from "./onLoadCarsInit";

export const listcarActions = {
  onLoadCarsInit,
  onInitDeeplink: sends(LISTCAR_INIT_DEEPLINK, (_link: Link) => ({ filter: {} })),
};

declare module "@/store/methods" {
  interface MethodRegistry {
    listcar: typeof listcarActions;
  }
}

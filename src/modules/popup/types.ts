import type { Popup } from "@/api/records";

export const POPUP_OPEN_POPUP = "Popup/POPUP_OPEN_POPUP";
export const POPUP_LOAD_POPUPS_V2 = "Popup/POPUP_LOAD_POPUPS_V2";
export const POPUP_CLOSE = "Popup/POPUP_CLOSE";

declare module "@/store/payloads" {
  interface Payloads {
    [POPUP_OPEN_POPUP]: { currentId?: string; analyticsParams?: object };
    [POPUP_LOAD_POPUPS_V2]: { popups: Popup[] };
    [POPUP_CLOSE]: undefined;
  }
}

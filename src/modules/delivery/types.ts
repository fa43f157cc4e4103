import type { OptionsSlice } from "@/store/slices";

export const DELIVERY_SELECT = "Delivery/DELIVERY_SELECT";
export const DELIVERY_CLOSE = "Delivery/DELIVERY_CLOSE";

declare module "@/store/payloads" {
  interface Payloads {
    [DELIVERY_SELECT]: Pick<OptionsSlice, "targetCityTariffs">;
    [DELIVERY_CLOSE]: undefined;
  }
}

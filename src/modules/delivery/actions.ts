import { sends } from "@/feature";
import { REGION_DELIVERY } from "@/library/constants/cars";
import { DELIVERY_CLOSE, DELIVERY_SELECT } from "./types";

export const deliveryActions = {
  onClose: sends(DELIVERY_CLOSE),
  /** No choice is kept for a city that isn't listed. */
  onSelectCity: sends(DELIVERY_SELECT, ({ id }: { id: string }) => ({
    targetCityTariffs: id === REGION_DELIVERY ? undefined : id,
  })),
};

declare module "@/store/methods" {
  interface MethodRegistry {
    delivery: typeof deliveryActions;
  }
}

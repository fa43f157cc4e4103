import { Config } from "@/services/Config";
import type { ServerFilter } from "./records";

/** Prices count as the user sees them, unless the filter says otherwise itself. */
export const withPriceRule = (filter?: ServerFilter): ServerFilter => ({
  use_calculated_price: Config.config.boolean.useCalculatedPriceInFilter,
  ...filter,
});

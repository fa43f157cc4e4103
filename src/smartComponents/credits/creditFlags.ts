import { Config } from "@/services/Config";

/** Which banks are offered, for events. */
export function creditFlags() {
  const { isNewPosCredit, isNewFinaraCredit, isNewPostzalogCredit } = Config.config.boolean;
  return { isNewPosCredit, isNewFinaraCredit, isNewPostzalogCredit };
}

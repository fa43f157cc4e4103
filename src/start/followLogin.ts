import { KAVOID_STEP_TWO_SUCCESS } from "@/modules/kavoid/types";
import { PROFILE_LOGOUT } from "@/modules/profile/types";
import { otherPages } from "@/platform/otherPages";
import { passedActions } from "@/store/actions";
import type { Persistence } from "@/store/persist";
import type { AppStore } from "@/store/types";

/**
 * All pages of a browser share what is stored. One that still knew the user from before a login or logout would write him
 * back, so it starts anew.
 */
export function followLogin(store: AppStore, persistence: Persistence): void {
  passedActions(store).add((type) => {
    if (type === KAVOID_STEP_TWO_SUCCESS || type === PROFILE_LOGOUT) void persistence.flush().then(otherPages.tell);
  });
  otherPages.onTold(() => {
    persistence.stop();
    otherPages.startAnew();
  });
}

import { LOGIN_TYPE } from "@/library/constants/users";
import { getLoginType } from "@/library/Utils/status";
import { Platform } from "@/services/Platform";
import type { RootState } from "../types";
import { createSelector } from "./createSelector";

export const slIsAuth = (state: RootState): boolean => state.options.isAuth;

export const slLoginType = createSelector([slIsAuth, (state: RootState) => state.user.kavo_id_hash], getLoginType);

/** On iOS, credit, stories and promotions are for those who signed in through the identity service. */
export const slAccess = createSelector(
  [slIsAuth, slLoginType, (state: RootState) => state.dev.isDemoMode],
  (isAuth, loginType, isDemoMode) => {
    if (!Platform.PlatformType.isIos) return true;
    if (Platform.BuildType.isProd || Platform.BuildType.isStage) return isAuth && loginType === LOGIN_TYPE.KAVO_ID;
    return !isDemoMode;
  },
);

/** How much credit the user may expect: in all, to the nearest thousand, and a month. */
export const slCreditLimitPotential = createSelector(
  [({ user }: RootState) => user.creditLimitPotential],
  (potential) => ({
    level: potential?.level,
    decision: potential?.decision,
    maxCreditSumm: Math.round((potential?.creditMax ?? 0) / 1000) * 1000,
    amount: Math.round(potential?.amount ?? 0),
  }),
);

import { LOGIN_TYPE } from "@/library/constants/users";
import { getLoginType } from "@/library/Utils/status";
import { TextMask } from "@/library/Utils/TextMask";
import { capitalLetter } from "@/library/Utils/text";
import { Config } from "@/services/Config";
import { Platform } from "@/services/Platform";
import type { RootState } from "../types";
import { slConfigUpdate } from "./config";
import { createSelector } from "./createSelector";

export const slIsAuth = (state: RootState): boolean => state.options.isAuth;

/** Only users with a name have chats on the server, and a live channel to them. */
export const slIsMember = ({ options, user }: RootState): boolean => options.isAuth && Boolean(user.given_name);

/** A login is under way. */
export const slIsSigningIn = ({ loaded }: RootState): boolean =>
  Boolean(loaded["Kavoid/KAVOID_STEP_ONE"] || loaded["Kavoid/KAVOID_STEP_TWO"]);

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

/** The user as screens name him. */
export const slUserInfo = createSelector([({ user }: RootState) => user], (user) => {
  const { id, family_name = "", given_name = "", middle_name = "", phone_number = "", email } = user;
  return {
    id,
    fullName: [family_name, given_name, middle_name].map((name) => `${capitalLetter(name)} `).join(""),
    familyName: family_name,
    givenName: given_name,
    middleName: middle_name,
    abbreviation: family_name.charAt(0),
    phone: phone_number && TextMask.getMaskedValue(phone_number, TextMask.type.phoneKavo),
    email: email ?? "",
  };
});

/** Whether there is a wallet, and something new in it. The dot on the tab of the profile follows it. */
export const slWalletOption = createSelector(
  [
    ({ wallet }: RootState) => wallet.isFirstOpen,
    ({ wallet }: RootState) => wallet.isNewTransaction,
    slIsAuth,
    slConfigUpdate,
  ],
  (isFirstOpen, isNewTransaction, isAuth) => {
    const { wallet } = Config.config.featureState;
    const isShow = isAuth && (wallet === "enable" || wallet === "new");
    return { isShow, hasUnreadWallet: isShow && ((isFirstOpen && wallet === "new") || isNewTransaction) };
  },
);

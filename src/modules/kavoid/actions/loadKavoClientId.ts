import { ClientTokenType, RestV2 } from "@/api";
import { AuthLevel } from "@/api/enums";
import { log } from "@/library/log";
import { SecureStorage } from "@/services/SecureStorage";
import type { Action } from "@/store/types";

/** The sign-in button of the identity service needs the app's id there before its first press. */
export const loadKavoClientId: Action = () => async () => {
  try {
    const { clientId } = await RestV2.request("startAuthSessionV3", {
      tokens: [ClientTokenType.JWT],
      data: { authLevel: AuthLevel.AUTH_LEVEL_BASIC },
    });
    await SecureStorage.setItem("clientId", clientId);
  } catch (error) {
    log("@func", "kavoid.loadKavoClientId err", error);
  }
};

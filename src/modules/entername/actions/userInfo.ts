import { ClientTokenType, RestV2 } from "@/api";
import { UserView } from "@/api/enums";
import { log } from "@/library/log";
import { clearObjectMutable } from "@/library/Utils/objects";
import type { UserRecord } from "@/store/slices";
import type { Action } from "@/store/types";
import { ENTER_NAME_SET_USER_INFO } from "../types";
import { runActionForSuccessEnterName } from "./waiting";

/** Stores the user as the server knows him. What waited for his name runs once he has one. */
export const onSetUserInfo: Action<{ user?: UserRecord }> =
  ({ user }, func) =>
  async (dispatch) => {
    if (!user) return;
    dispatch({ type: ENTER_NAME_SET_USER_INFO, payload: { user } });
    if (user.given_name) await dispatch(runActionForSuccessEnterName({}, func));
  };

interface NewName {
  firstName?: string;
  lastName?: string;
  middleName?: string;
  onSuccess?(): unknown;
  onRefused?(): unknown;
}

const tokens = [ClientTokenType.JWT];

/** Saves the name on the server, then reads the user anew. */
export const sendUserData: Action<NewName> =
  ({ firstName, lastName, middleName, onSuccess, onRefused }, func) =>
  async (dispatch) => {
    try {
      const info = { givenName: firstName, familyName: lastName, middleName };
      await RestV2.request("updateUserInfo", { tokens, info });
      const { user } = await RestV2.request("getUserByID", { tokens, view: UserView.FULL });
      // The server may leave out what was deleted, which a first name can't be.
      const sent = { family_name: lastName, middle_name: middleName };
      clearObjectMutable(sent);
      await dispatch(onSetUserInfo({ user: { ...sent, ...user } }, func));
    } catch (error) {
      log("@func", "entername.sendUserData err", error);
      onRefused?.();
      return;
    }
    void dispatch(func.app.initChat());
    onSuccess?.();
  };

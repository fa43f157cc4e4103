import type { Action } from "@/store/types";
import { ENTER_NAME_CLOSE, ENTER_NAME_OPEN } from "../types";

interface Question {
  /** He can't go on without it; so it is unless told otherwise. */
  required?: boolean;
  isFirstShow?: boolean;
  /** He has told it. */
  onSuccess?(): unknown;
  onClose?(): void;
}

/** Asks a signed-in user without a name for it. False when there is no need to: then nothing is called. */
export const askName: Action<Question, boolean> =
  ({ onSuccess, required = true, ...more }) =>
  (dispatch, getState) => {
    const { options, user } = getState();
    if (!options.isAuth || user.given_name) return false;
    const goOn = () => {
      dispatch({ type: ENTER_NAME_CLOSE });
      onSuccess?.();
    };
    dispatch({ type: ENTER_NAME_OPEN, payload: { ...more, required, onSuccess: goOn } });
    return true;
  };

import { ENTER_NAME_CLOSE, ENTER_NAME_OPEN } from "@/modules/entername/types";
import type { Operation } from "@/store/types";

interface Question {
  required?: boolean;
  /** He has told it. */
  onSuccess(): unknown;
}

/** Asks a signed-in user without a name for it; false when there is no need to. */
export const askName =
  ({ required, onSuccess }: Question): Operation<boolean> =>
  (dispatch, getState) => {
    const { options, user } = getState();
    if (!options.isAuth || user.given_name) return false;
    const goOn = () => {
      dispatch({ type: ENTER_NAME_CLOSE });
      onSuccess();
    };
    dispatch({ type: ENTER_NAME_OPEN, payload: { required, onSuccess: goOn } });
    return true;
  };

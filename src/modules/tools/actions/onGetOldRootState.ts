import { isObject } from "@/library/Utils/guards";
import { RESET_ROOT_STORAGE } from "@/store/app/types";
import { readEntry, removeEntry, writeNow } from "@/store/persist";
import type { Action } from "@/store/types";

/** The last version, by its digits, that kept the whole state in one entry. */
const LAST_WITH_ONE_ENTRY = 1515;
const OLD_ENTRY = "root";

const isSignedIn = (options: unknown): boolean => isObject(options) && Boolean(options.isAuth);

/** A user who signed in when the app kept its whole state in one entry stays signed in. */
export const onGetOldRootState: Action = () => async (dispatch, getState) => {
  const { infoDevice, isFirstRun } = getState().app;
  const [digits] = String(infoDevice.version ?? "0").split("-");
  if (isFirstRun || Number(digits.replaceAll(".", "")) > LAST_WITH_ONE_ENTRY) return;
  try {
    const oldState = await readEntry(OLD_ENTRY);
    if (!oldState) return;
    const [app, user, options] = await Promise.all(["app", "user", "options"].map(readEntry));
    if (isSignedIn(oldState.options) && app && user && options && !isSignedIn(options)) {
      dispatch({ type: RESET_ROOT_STORAGE, payload: { oldState } });
      // Until then the old entry is the only one that knows the user.
      if (!(await writeNow())) return;
    }
    await removeEntry(OLD_ENTRY);
  } catch {
    // What can't be read now waits for the next start.
  }
};

import { log } from "@/library/log";
import { until } from "@/library/Utils/timing";
import type { MethodRegistry } from "@/store/methods";
import { slIsMember } from "@/store/selectors/user";
import type { Operation } from "@/store/types";

const MOST_MS = 10_000;

/** Waits until the live channel has brought the user's chats; in the end one opens without it. */
export const untilConnected =
  (func: MethodRegistry, isWanted = () => true): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    const isOver = () => getState().app.isConnectSocket || !slIsMember(getState()) || !isWanted();
    if (isOver()) return;
    Promise.resolve(dispatch(func.app.initChat())).catch((error) => log("@func", "chat.untilConnected", error));
    await until(isOver, MOST_MS);
  };

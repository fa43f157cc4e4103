import type { FailedCall } from "@/modules/info/types";
import type { MethodRegistry } from "@/store/methods";
import type { Operation } from "@/store/types";

/** Offers the user to run a failed action of the chat again. */
export const report =
  (func: MethodRegistry, name: keyof MethodRegistry["chat"], failure: Omit<FailedCall, "nameAction">): Operation =>
  (dispatch) =>
    void dispatch(func.info.onOpenError({ ...failure, nameAction: `chat.${name}` }, func));

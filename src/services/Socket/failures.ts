import { isObject } from "@/library/Utils/guards";
import { text } from "@/library/Utils/shapes";
import { tryAgain } from "@/library/Utils/timing";
import { Config } from "@/services/Config";

/** Failures that the library itself finds have lower codes. */
const FIRST_OF_SERVER = 100;

const responseOf = (error: unknown) => (isObject(error) && isObject(error.response) ? error.response : {});

/** Whether the server has answered a failed call: without an answer there may be no connection. */
export const isAnswered = (error: unknown): boolean => Number(responseOf(error).code) >= FIRST_OF_SERVER;

/** Whether the server would say the same again: what was asked for isn't there, or isn't the user's. */
const isRefused = (error: unknown): boolean =>
  isAnswered(error) && /PermissionDenied|NotFound/.test(text(responseOf(error).message) ?? "");

/** Calls of the live channel are worth several tries, as long as they are wanted. */
export const insist = <Answer>(call: () => Promise<Answer>, isWanted: () => boolean): Promise<Answer> =>
  tryAgain(call, Config.getConstants("socket").default, (error) => !isRefused(error) && isWanted());

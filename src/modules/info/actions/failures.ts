import { RestV2 } from "@/api";
import { jsonText, overContext } from "@/feature";
import { EVENT_PERFOMANCE_TYPE } from "@/library/constants/analytics";
import { log } from "@/library/log";
import { isObject } from "@/library/Utils/guards";
import { Analytics } from "@/services/Analytics";
import { Deeplink } from "@/services/Deeplink";
import { runMethod } from "@/store/bind";
import { perUser } from "@/store/memory";
import type { MethodRegistry } from "@/store/methods";
import { slFeedback } from "@/store/selectors/feedback";
import type { Action, ActionGroup, Dispatch } from "@/store/types";
import { type FailedCall, type FailedRequest, INFO_CLOSE_OVERLAY, INFO_OPEN_ERROR, InfoMode } from "../types";

/** All that has failed since the user last chose what to do: one choice counts for all of it. */
const failed = perUser<{ requests: FailedRequest[] }>(() => ({ requests: [] }));

/** What failed from now on belongs to the next notice. */
function takeFailures(): FailedRequest[] {
  const { requests } = failed();
  failed().requests = [];
  return requests;
}

/** Tells the user of a failed call, and remembers it. Without a network the offline notice says enough. */
export const onOpenError: Action<FailedCall> =
  ({ nameAction, options, infoF = options, error }) =>
  async (dispatch, getState) => {
    if (!getState().app.isNetConnected || !isObject(error) || !error.isShowErrorApp) return;
    dispatch({ type: INFO_OPEN_ERROR, payload: { mod: InfoMode.error, option: overContext } });
    failed().requests.push({ name: nameAction, param: options, infoF, error });
  };

interface Report {
  pullR: readonly FailedRequest[];
  /** The user's choice: "Update", "Refresh" or "Ignore"; "fone" when nobody was asked. */
  selectBtn: string;
}

/** Reports failed calls. Nobody waits for it, and its own failure is no news. */
export const feedback: Action<Report> = ({ pullR: failures, selectBtn }) => {
  const entries = failures.map(({ name, infoF: param, error }) => ({ name, param, error }));
  // Read at once, without secrets: by the time it is sent, the records may have changed.
  const mapErrorRequests: unknown = JSON.parse(jsonText(entries) ?? "[]");
  return async (_dispatch, getState) => {
    const { isNetConnected, isConnectSocket } = getState().app;
    const { device_info, ...report } = slFeedback(getState());
    Analytics.customEvent(EVENT_PERFOMANCE_TYPE.APP_ERROR, {
      rating: report.rating,
      device_info: { mapErrorRequests, selectBtn },
    });
    const details = { ...device_info, mapErrorRequests, selectBtn, isNetConnected, isConnectSocket };
    try {
      await RestV2.request("feedback", { ...report, device_info: details, type: "error" });
    } catch (error) {
      log("@func", "info.feedback", String(error));
    }
  };
};

const isAction = (value: unknown): value is ActionGroup[string] => typeof value === "function";

/** Runs an action again by its path in the registry. Whether it fails once more is its own business. */
async function repeat(dispatch: Dispatch, func: MethodRegistry, { name, param = {} }: FailedRequest): Promise<void> {
  const found = name
    .split(".")
    .reduce<unknown>((place, part) => (isObject(place) ? Reflect.get(place, part) : undefined), func);
  if (!isAction(found)) return;
  try {
    await runMethod(dispatch, found)(param);
  } catch (error) {
    log("@func", "info.onRepeat", name, String(error));
  }
}

/** The notice closes first: a call that fails again at once opens the next one. */
export const onRepeat: Action = (_params, func) => async (dispatch) => {
  const failures = takeFailures();
  dispatch({ type: INFO_CLOSE_OVERLAY });
  for (const failure of failures) void repeat(dispatch, func, failure);
  void dispatch(feedback({ pullR: failures, selectBtn: "Refresh" }, func));
};

export const onUpdate: Action = (_params, func) => async (dispatch) => {
  void dispatch(feedback({ pullR: takeFailures(), selectBtn: "Update" }, func));
  dispatch({ type: INFO_CLOSE_OVERLAY });
  Deeplink.onOpenStoreApp();
};

export const onCloseError: Action = (_params, func) => async (dispatch) => {
  void dispatch(feedback({ pullR: takeFailures(), selectBtn: "Ignore" }, func));
  dispatch({ type: INFO_CLOSE_OVERLAY });
};

import { ClientTokenType, RestV2 } from "@/api";
import { sends } from "@/feature";
import { I } from "@/library/I";
import { log } from "@/library/log";
import { Toast } from "@/library/Toast";
import { fromEncode } from "@/library/Utils/text";
import { sleep } from "@/library/Utils/timing";
import { Deeplink } from "@/services/Deeplink";
import { perUser } from "@/store/memory";
import { watch } from "@/store/session";
import type { Action } from "@/store/types";
import { Poll } from "./shapes";
import {
  POLLS_CLOSE,
  POLLS_CLOSE_SUCCESS_MODAL,
  POLLS_LOAD_FAILD,
  POLLS_LOAD_START,
  POLLS_LOAD_SUCCESS,
  POLLS_SET_ANSWERS_FAILD,
  POLLS_SET_ANSWERS_START,
  POLLS_SET_ANSWERS_SUCCESS,
  POLLS_SET_POLL_COMPLETE,
  POLLS_SHOW_SUCCESS_MODAL,
} from "./types";

const PAUSE_MS = 1000;

/** Without a poll there is nothing to show. One that was loaded before stays open when the new copy doesn't come. */
const onLoadPolls: Action<{ name: string }> =
  ({ name }) =>
  async (dispatch, getState) => {
    const isOpen = watch(getState, { isPublic: true, screen: "polls" });
    dispatch({ type: POLLS_LOAD_START });
    try {
      const pollsData = Poll(fromEncode(await RestV2.request("getPollsQuestions", { name })));
      if (!pollsData) throw new Error("The poll has no questions");
      dispatch({ type: POLLS_LOAD_SUCCESS, payload: { pollsData } });
    } catch (error) {
      log("@func", "polls.onLoadPolls err", error);
      dispatch({ type: POLLS_LOAD_FAILD, payload: { name } });
      await sleep(PAUSE_MS);
      if (isOpen() && !getState().polls.polls.some((poll) => poll.name === name)) dispatch({ type: POLLS_CLOSE });
    }
  };

/** Who doesn't want to answer isn't asked again. */
const onClosePolls: Action<{ name: string }> =
  ({ name }) =>
  async (dispatch) => {
    dispatch({ type: POLLS_SET_POLL_COMPLETE, payload: { name } });
    dispatch({ type: POLLS_CLOSE });
  };

interface Answers {
  name: string;
  /** From the first question to the last. */
  ids: (number | string)[];
  /** Opens once the answers have arrived. */
  deeplink?: string;
}

const answers = perUser(() => ({ areSending: false }));

/** Answers that didn't arrive can be sent again: the poll stays open. */
const onCompletePolls: Action<Answers> =
  ({ name, ids, deeplink }, func) =>
  async (dispatch, getState) => {
    const own = answers();
    if (own.areSending) return;
    // Who has left the poll meanwhile is busy with something else.
    const isWanted = watch(getState, { screen: true });
    own.areSending = true;
    dispatch({ type: POLLS_SET_ANSWERS_START });
    let isTaken: boolean;
    try {
      const { success } = await RestV2.request("setPollsAnswers", { name, ids, tokens: [ClientTokenType.JWT] });
      isTaken = success === true;
    } catch (error) {
      log("@func", "polls.onCompletePolls err", error);
      dispatch({ type: POLLS_SET_ANSWERS_FAILD, payload: {} });
      if (isWanted()) Toast.short(I.text("Не удалось отправить ответы. Попробуйте ещё раз"));
      return;
    } finally {
      own.areSending = false;
    }
    // The server won't change its mind: who has answered elsewhere already goes on, too, but without the thanks.
    dispatch({ type: POLLS_SET_POLL_COMPLETE, payload: { name } });
    dispatch({ type: isTaken ? POLLS_SET_ANSWERS_SUCCESS : POLLS_SET_ANSWERS_FAILD, payload: {} });
    // What the app offers follows the answers.
    if (isTaken) void sleep(PAUSE_MS).then(() => dispatch(func.search.onLoadShelf({}, func)));
    if (!isWanted()) return;
    dispatch({ type: POLLS_CLOSE });
    // What opens in a tab closes whatever lies over it: the thanks come after that.
    if (deeplink) await Promise.race([Deeplink.onLinking(deeplink, { waitForExecution: true }), sleep(PAUSE_MS)]);
    if (isTaken) dispatch({ type: POLLS_SHOW_SUCCESS_MODAL });
  };

export const pollsActions = {
  onLoadPolls,
  onClosePolls,
  onCompletePolls,
  onCloseSuccessModal: sends(POLLS_CLOSE_SUCCESS_MODAL),
};

declare module "@/store/methods" {
  interface MethodRegistry {
    polls: typeof pollsActions;
    ratingSuccessModal: typeof pollsActions;
  }
}

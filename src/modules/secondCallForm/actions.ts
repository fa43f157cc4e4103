import { ClientTokenType, errorsOf, RestV2 } from "@/api";
import { sends } from "@/feature";
import { I } from "@/library/I";
import { log } from "@/library/log";
import { Toast } from "@/library/Toast";
import { isEmpty } from "@/library/Utils/objects";
import { webHost } from "@/platform/productSettings";
import { Analytics } from "@/services/Analytics";
import { Deeplink } from "@/services/Deeplink";
import { Navigation } from "@/services/Navigation";
import type { MethodRegistry } from "@/store/methods";
import { watch } from "@/store/session";
import type { Action, Operation } from "@/store/types";
import { pickAnswers } from "./answers";
import { onClear, onInitDeeplink } from "./opening";
import { transformToSaveLeadPersonalInfoRequest } from "./personalInfo";
import { slIsSending } from "./selectors";
import {
  type SavedAnswers,
  SECOND_CALL_FORM_CLOSE,
  SECOND_CALL_OPEN_KAVO_ID,
  SECOND_CALL_SAVE_DRAFT,
  SECOND_CALL_SAVE_FORM,
  SECOND_CALL_SEND_FORM,
  SECOND_CALL_SEND_FORM_FAILED,
  SECOND_CALL_SEND_FORM_SUCCESS,
} from "./types";

const FAILED = "Что-то пошло не так, попробуйте еще раз";
const MESSAGE = "Здравствуйте, Я хочу сообщить дополнительные данные по моей кредитной заявке";

interface Outcome {
  onSuccess?(): void;
  /** With the server's word for it, if it said anything. */
  onRefused?(code?: string): void;
}

/** What is sent after a login isn't any more once the form is closed. */
const onClose: Action = (_params, func) => async (dispatch) => {
  await dispatch(func.kavoid.clearActionForSuccessAuth({}, func));
  dispatch({ type: SECOND_CALL_FORM_CLOSE });
};

/** Lets a guest sign in with the number that he has given. */
const onOpenKavoId: Action<{ onSuccess(): unknown }> =
  ({ onSuccess }, func) =>
  async (dispatch, getState) => {
    const { mainPhone } = transformToSaveLeadPersonalInfoRequest(getState().secondCall.form);
    await dispatch(func.kavoid.clearActionForSuccessAuth({}, func));
    await dispatch(func.kavoid.setActionForSuccessAuth({ callback: onSuccess }, func));
    dispatch({ type: SECOND_CALL_OPEN_KAVO_ID, payload: { mod: "secondCallForm", phoneNumber: mainPhone } });
  };

/** `isNamed`: the user's name was just saved. When he still has none, he can't get one by another try. */
const send =
  (outcome: Outcome, func: MethodRegistry, isNamed = false): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    const { options, user, secondCall } = getState();
    const { form, draft, applicationId = "" } = secondCall;
    // Without a connection it waits, and its user may find something to correct.
    const isWanted = () => {
      const present = getState().secondCall;
      return present.form === form && present.draft === draft;
    };
    const isSameUser = watch(getState);
    const fail = () => {
      dispatch({ type: SECOND_CALL_SEND_FORM_FAILED });
      if (isSameUser()) Toast.short(I.text(FAILED));
    };

    dispatch({ type: SECOND_CALL_SEND_FORM });
    if (!options.isAuth) {
      await dispatch(onOpenKavoId({ onSuccess: () => dispatch(onSendForm(outcome, func)) }, func));
      dispatch({ type: SECOND_CALL_SEND_FORM_FAILED });
      return;
    }
    if (!user.given_name) {
      if (isNamed) return fail();
      const { givenName = "", middleName, familyName } = pickAnswers(form, ["givenName", "middleName", "familyName"]);
      const onSuccess = () => dispatch(send(outcome, func, true));
      const name = { firstName: givenName, middleName, lastName: familyName };
      await dispatch(func.entername.sendUserData({ ...name, onSuccess, onRefused: fail }, func));
      return;
    }

    try {
      if (isEmpty(form)) throw new Error("form is empty");
      const clientPersonalInfo = transformToSaveLeadPersonalInfoRequest(form);
      const request = { tokens: [ClientTokenType.JWT], applicationId, clientPersonalInfo };
      await RestV2.request("saveLeadPersonalInfo", request, { isWanted });
    } catch (error) {
      log("@func", "secondCallForm.onSendForm err", error);
      const code = errorsOf(error)[0]?.code;
      // The bank has got it by an earlier try, whose answer was lost.
      if (code !== "ApplicationExist") {
        fail();
        outcome.onRefused?.(code);
        Analytics.sendEvent.secondCallLanding.secondCallFormSendError();
        return;
      }
    }
    outcome.onSuccess?.();
    Analytics.sendEvent.secondCallLanding.secondCallFormSend();
    // Another link may have come meanwhile: its application still needs the answers.
    if (getState().secondCall.applicationId === secondCall.applicationId) dispatch(onClear({ isForce: true }, func));
    dispatch({ type: SECOND_CALL_SEND_FORM_SUCCESS });
  };

/** Sends what was saved. A guest signs in first, and somebody without a name gets the one that he has given here. */
const onSendForm: Action<Outcome> = (outcome, func) => async (dispatch, getState) => {
  if (!slIsSending(getState())) await dispatch(send(outcome, func));
};

/** Asks the manager in the chat about loans. Whoever came from a chat finds it below the form. */
const onGoToCreditChat: Action = (_params, func) => async (dispatch) => {
  void Deeplink.onLinking(`https://${webHost}/app/chat/credit?is_show_onboarding=false&send_message=${MESSAGE}`);
  if (Navigation.getLastScreen() === "chat") await dispatch(onClose({}, func));
};

export const secondCallFormActions = {
  onInitDeeplink,
  onClose,
  onClear,
  onSave: sends(SECOND_CALL_SAVE_FORM, ({ form }: { form: SavedAnswers }) => ({ form })),
  onSaveDraft: sends(SECOND_CALL_SAVE_DRAFT, ({ draft }: { draft: SavedAnswers }) => ({ draft })),
  onSendForm,
  onOpenKavoId,
  onGoToCreditChat,
};

declare module "@/store/methods" {
  interface MethodRegistry {
    secondCallForm: typeof secondCallFormActions;
  }
}

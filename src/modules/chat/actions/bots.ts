import { type Id, RestV2 } from "@/api";
import { log } from "@/library/log";
import { tryAgain } from "@/library/Utils/timing";
import { Config } from "@/services/Config";
import { ClientTokenType } from "@/services/SecureStorage";
import { perUser } from "@/store/memory";
import { watch } from "@/store/session";
import type { Action } from "@/store/types";
import {
  type AnswerButton,
  CHAT_START_BOT,
  CHAT_START_BOT_FAILD,
  CHAT_START_BOT_SUCCESS,
  type MessageCompanion,
} from "../types";
import { isUnderWay, tellBot } from "./outbox";
import { report } from "./report";
import { onSendMessage } from "./sending";
import { onOpenDeepLink } from "./viewers";

const tokens = [ClientTokenType.JWT];

/** The bot that leads the chats about something. */
export function findBot(context_type = ""): string | undefined {
  const { bots, botsRun } = Config.config.chat;
  return bots?.[botsRun?.[context_type] ?? ""];
}

interface DelayedCall extends Pick<AnswerButton, "delay_call_name" | "delay_call_period"> {
  user_id: Id;
  /** The key of the chat. */
  topic: string;
}

/** Lets a bot come back to the user later. */
export const delayCall: Action<DelayedCall> = (params, func) => async (dispatch, getState) => {
  const { delay_call_name: name, delay_call_period: period_in_minutes, user_id, topic: session_id } = params;
  if (!name) return;
  const { context_name = "" } = getState().chat.chats[session_id]?.bot_info ?? {};
  const call = { user_id, session_id, name, context_name, period_in_minutes, tokens };
  try {
    await tryAgain(
      () => RestV2.request("addChatDelayCall", call),
      Config.config.constants.rest.default,
      watch(getState),
    );
  } catch (error) {
    dispatch(report(func, "delayCall", { options: params, error }));
  }
};

/** Answers a bot by a button, once however often it is pressed; or opens what is behind the button. */
export const onAnswerBot: Action<AnswerButton> = (params, func) => async (dispatch, getState) => {
  const { text, links = [], delay_call_name, delay_call_period } = params;
  const { user, chat } = getState();
  const { targetIdChat: key = "" } = chat;
  const isAnswered = Object.values(chat.messagesAwaitSend[key] ?? {}).some((copy) => copy.answer && isUnderWay(copy));
  if (!key || user.id === undefined || isAnswered) return;
  const later = { delay_call_name, delay_call_period };
  if (links.length > 0) {
    void dispatch(onOpenDeepLink({ uri: links }, func));
    void dispatch(delayCall({ ...later, user_id: user.id, topic: key }, func));
  } else if (text) {
    await dispatch(onSendMessage({ text, answer: later }, func));
  } else {
    await dispatch(tellBot(key, text, later, func)).catch((error) => log("@func", "chat.onAnswerBot", error));
  }
};

interface BotStart {
  /** What the bot is to answer; without it, the text goes out as a message. */
  text?: string;
  withText?: MessageCompanion;
  /** Of the car. */
  id?: Id;
  context_name?: string;
  desired_context_name?: string;
  idChat?: string;
}

/** The chats in which a bot is being started. */
const botsToCome = perUser(() => new Set<string>());

export const startBot: Action<BotStart> = (params, func) => async (dispatch, getState) => {
  const { text = "", withText, id = 0, context_name = "", desired_context_name = "" } = params;
  const { user, chat } = getState();
  const key = params.idChat || chat.targetIdChat;
  if (!key || user.id === undefined) return;
  const starting = botsToCome();
  // A chat may be opened twice at about the same time.
  if (!text && starting.has(key)) return;
  starting.add(key);
  const { id: user_id } = user;
  const { isCheckBotRun, isFakeKavoId } = Config.config.boolean;
  const isSameUser = watch(getState);
  dispatch({ type: CHAT_START_BOT });
  try {
    if (isCheckBotRun) {
      const { can } = await RestV2.request("canStartContext", { user_id, context_name, tokens });
      if (!can) throw new Error("can is false");
    }
    if (!isFakeKavoId) {
      const scenario = { session_id: key, context_name, desired_context_name, user_id, car_id: id, tokens };
      await RestV2.request("startContext", scenario);
    }
    dispatch({ type: CHAT_START_BOT_SUCCESS });
  } catch (error) {
    log("@func", "chat.startBot", error);
    dispatch({ type: CHAT_START_BOT_FAILD });
    if (isSameUser()) await dispatch(onSendMessage({ text, withText, idChat: key }, func));
  } finally {
    starting.delete(key);
  }
};

export const stopBot: Action<{ key: string }> =
  ({ key }) =>
  async (_dispatch, getState) => {
    const { user, chat } = getState();
    if (!chat.chats[key]?.bot_info?.is_running || user.id === undefined) return;
    try {
      await RestV2.request("switchOff", { user_id: user.id, session_id: key, tokens });
    } catch (error) {
      log("@func", "chat.stopBot", error);
    }
  };

export const onRestartBot: Action = (_params, func) => async (dispatch, getState) => {
  const { targetIdChat: key = "", chats } = getState().chat;
  const { car, bot_info, context_type } = chats[key] ?? {};
  await dispatch(
    startBot(
      {
        id: car?.id ?? 0,
        context_name: bot_info?.context_name,
        desired_context_name: findBot(context_type),
        idChat: key,
      },
      func,
    ),
  );
};

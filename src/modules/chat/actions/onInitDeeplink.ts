import { type Link, linkText } from "@/feature";
import {
  CHAT_CAR_LOAN_NAME,
  CHAT_CAR_SELECT,
  CHAT_CHERY_NAME,
  CHAT_OSAGO_NAME,
  CHAT_SUPPORT_ID,
  CHAT_TESLA_NAME,
  ChatContext,
} from "@/library/constants/chat";
import { DictionaryAlias } from "@/library/constants/dictionary";
import { PlaceApp } from "@/library/constants/places";
import { photoOfCar } from "@/library/Utils/cars";
import { isEmpty } from "@/library/Utils/objects";
import { record, text } from "@/library/Utils/shapes";
import { sleep } from "@/library/Utils/timing";
import { Config } from "@/services/Config";
import { Deeplink } from "@/services/Deeplink";
import { PushSender } from "@/services/PushSender";
import { perUser } from "@/store/memory";
import { slConstant } from "@/store/selectors/constants";
import { slIsMember } from "@/store/selectors/user";
import { watch } from "@/store/session";
import type { Action, RootState } from "@/store/types";
import {
  CHAT_CLOSE,
  CHAT_LOAD_INIT_MESSAGE,
  CHAT_OPEN_CHAT,
  CHAT_SAVE_DRAFT,
  type ChatChannel,
  type ChatStart,
} from "../types";
import { untilConnected } from "./connection";
import { OPENING, onInit } from "./onInit";

const AFTER_LOGIN_MS = 500;

const slIcons = slConstant(
  DictionaryAlias.AppIcons,
  record({}, { OSAGO: text, TESLA: text, CAR_LOAN: text, CAR_SELECT: text }),
);

/** A chat that exists once for each user: its context is its id until it has a key. */
const general = (context_type: string, chat_name: string, more: ChatStart = {}): ChatStart => ({
  context_type,
  chat_name,
  car_id: 0,
  id: context_type,
  ...more,
});

/** The chat about the car whose card is open. */
function aboutOpenCar({ searcher }: RootState): ChatStart {
  const { openCar: car } = searcher;
  if (!car.uuid) return {};
  return {
    context_type: ChatContext.buy,
    chat_name: `${car.brand ?? ""} ${car.model ?? ""}`,
    chat_photo: photoOfCar(car),
    car_id: car.id,
    id: car.uuid,
    car_info: car,
  };
}

type Chats = readonly [word: string, start: (state: RootState) => ChatStart][];

/** What the word of a link may hold; the first one counts. */
const chatsByWord: Chats = [
  [
    ChatContext.osago,
    (state) =>
      general(ChatContext.osago, CHAT_OSAGO_NAME, {
        chat_photo: slIcons(state)?.OSAGO,
        context_name: Config.config.chat.bots?.OSAGO,
      }),
  ],
  [ChatContext.tesla, (state) => general(ChatContext.tesla, CHAT_TESLA_NAME, { chat_photo: slIcons(state)?.TESLA })],
  [ChatContext.chery, () => general(ChatContext.chery, CHAT_CHERY_NAME)],
  [
    ChatContext.credit,
    (state) =>
      general(ChatContext.credit, CHAT_CAR_LOAN_NAME, {
        chat_photo: slIcons(state)?.CAR_LOAN,
        context_name: Config.config.chat.bots?.CREDIT,
      }),
  ],
  [
    ChatContext.ruvidizeze,
    (state) => general(ChatContext.ruvidizeze, CHAT_CAR_SELECT, { chat_photo: slIcons(state)?.CAR_SELECT }),
  ],
  ["new", aboutOpenCar],
  [CHAT_SUPPORT_ID, ({ chat }) => ({ id: chat.managerIdChat })],
];

/** What a link may say of the chat. Whatever else it holds stays outside. */
function readLink(link: Link): ChatStart {
  const { isFromOutside, parameters } = link.infoUrl;
  const { skip_welcome_message, is_run_bot } = parameters;
  // Under a name of a stranger's choice he would pass for the support, on all devices.
  const told: ChatStart = {
    id: linkText(link, "id"),
    car_id: linkText(link, "car_id"),
    chat_name: isFromOutside ? undefined : linkText(link, "chat_name"),
    chat_photo: isFromOutside ? undefined : linkText(link, "chat_photo"),
    subject: linkText(link, "subject"),
    context_type: linkText(link, "context_type"),
    context_name: linkText(link, "context_name"),
    send_message: linkText(link, "send_message"),
    skip_welcome_message: typeof skip_welcome_message === "boolean" ? skip_welcome_message : undefined,
    is_run_bot: typeof is_run_bot === "boolean" ? is_run_bot : undefined,
    from_label: linkText(link, "from_label") || linkText(link, "from") || PlaceApp.deeplink,
  };
  return Object.fromEntries(Object.entries(told).filter(([, value]) => value !== undefined));
}

function readStart(state: RootState, link: Link, word: string): ChatStart {
  const [, start] = chatsByWord.find(([part]) => word.includes(part)) ?? [];
  const chat: ChatStart = start ? start(state) : { id: word, context_type: linkText(link, "context_id") };
  if (Object.keys(chat).length === 0) return {};
  const { id, context_type, car_id } = chat;
  // Nor may his link open another chat under the name of the one about loans, for example.
  return { ...chat, ...readLink(link), ...(start && link.infoUrl.isFromOutside && { id, context_type, car_id }) };
}

/** The chat itself, or the last one about the same. Of cars there may be many. */
function findKnown({ chat }: RootState, { id = "", context_type }: ChatStart): ChatChannel | undefined {
  const isSame = (known: ChatChannel) => known.context_type === context_type && context_type !== ChatContext.buy;
  return chat.chats[id] ?? (context_type ? Object.values(chat.chats).findLast(isSame) : undefined);
}

type ChatLink = Link & { callback?(key: string): void };

/** The links that wait for a login. However often a guest has opened one, it is followed once. */
const linksToFollow = perUser(() => new Set<string>());

const openLink: Action<ChatLink> = (link, func) => async (dispatch, getState) => {
  const { callback, infoUrl } = link;
  const { is_require_auth, is_show_onboarding } = infoUrl.parameters;
  const word = infoUrl.ending || linkText(link, "context_id") || "";

  if (is_require_auth === true && !getState().options.isAuth) {
    const waiting = linksToFollow();
    waiting.add(infoUrl.url);
    const comeBack = async () => {
      if (!waiting.delete(infoUrl.url)) return;
      await sleep(AFTER_LOGIN_MS);
      await dispatch(openLink(link, func));
    };
    void dispatch(func.kavoid.setActionForSuccessAuth({ callback: comeBack }, func));
    await Deeplink.onLinking(`${Deeplink.links().OPEN_KAVO_ID}?mod=chat`);
    return;
  }

  // The start hasn't loaded the list yet, and only that tells which chat it is. The press shows at once that one opens.
  const isEarly = Boolean(word) && isEmpty(getState().chat.chats);
  if (isEarly) {
    dispatch({ type: CHAT_OPEN_CHAT });
    dispatch({ type: CHAT_LOAD_INIT_MESSAGE });
    const isWanted = watch(getState, { screen: "chat", latest: OPENING, login: true });
    if (slIsMember(getState())) await dispatch(untilConnected(func, isWanted));
    else await dispatch(func.listchat.createLocalChat({}, func));
    if (!isWanted()) return;
  }

  let start = readStart(getState(), link, word);
  const known = findKnown(getState(), start);
  if (known) start = { ...start, context_type: known.context_type, chat_name: known.name, id: known.key };
  if (is_show_onboarding !== false && (known || start.context_type)) {
    if (await dispatch(func.listchat.onTryToShowOnboarding({ targetChat: known ?? start }, func))) {
      if (isEarly) dispatch({ type: CHAT_CLOSE });
      return;
    }
  }

  const open = () => {
    const { send_message, ...silent } = start;
    const isForeign = Boolean(send_message) && infoUrl.isFromOutside;
    const payload = isForeign ? silent : start;
    if (!isEarly) dispatch({ type: CHAT_OPEN_CHAT, payload });
    // What somebody else has written the user sends himself, if he wants to.
    if (isForeign) dispatch({ type: CHAT_SAVE_DRAFT, payload: { id: "", text: send_message ?? "" } });
    void dispatch(onInit({ ...payload, callback }, func));
  };
  const onClose = isEarly ? () => void dispatch({ type: CHAT_CLOSE }) : undefined;
  const isNameMissing = () => dispatch(func.entername.askName({ onSuccess: open, onClose }, func));
  if (word && !isNameMissing()) open();
  PushSender.deleteGroupNotification(word);
};

/** So long a press may be a second one of the same button. */
const PRESS_MS = 1000;
const linksThatSpeak = perUser(() => new Set<string>());

/** Opens the chat that a link names. What the link says there is said once, however often it was pressed. */
export const onInitDeeplink: Action<ChatLink> = (link, func) => async (dispatch) => {
  const { url, parameters } = link.infoUrl;
  if (!parameters.send_message) {
    await dispatch(openLink(link, func));
    return;
  }
  const speaking = linksThatSpeak();
  if (speaking.has(url)) return;
  speaking.add(url);
  try {
    await dispatch(openLink(link, func));
  } finally {
    setTimeout(() => speaking.delete(url), PRESS_MS);
  }
};

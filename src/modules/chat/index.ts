import { dark, type Effect, event, type Feature, isShown, laterCode, on, pop, push, reportCarView } from "@/feature";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { Theme } from "@/library/theme";
import { subjectOfChat } from "@/library/Utils/cars";
import { fields, map, number, record, text } from "@/library/Utils/shapes";
import { ADSUBMISSION_OPEN_CHAT } from "@/modules/adsubmission/types";
import { INFOCAR_OPEN_CHAT } from "@/modules/infocar/types";
import { LISTCHAT_ANALYTICS_CREATE_CHAT } from "@/modules/listchat/types";
import { PROFILE_OPEN_SUPPORT } from "@/modules/profile/types";
import { Analytics } from "@/services/Analytics";
import { Navigation } from "@/services/Navigation";
import { chatDrafts } from "./drafts";
import { chat as reducer } from "./reducer";
import { Chat, Messages } from "./shapes";
import {
  CHAT_ANALITICS_CALL_PHONE,
  CHAT_ANALYTIC_CREATE_CHAT,
  CHAT_ANALYTIC_OPEN_CHAT,
  CHAT_CLOSE,
  CHAT_LOAD_INIT_MESSAGE,
  CHAT_LOAD_INIT_MESSAGE_FAILD,
  CHAT_LOAD_MESSAGE,
  CHAT_OPEN_CHAT,
  CHAT_OPEN_INFO_CAR,
  CHAT_OPEN_KAVO_ID,
  CHAT_START_BOT,
} from "./types";

const EVENT = ANALYTICS_EVENT_TYPE;

const { group, screen } = laterCode(() => import("./code"));
const actions = group("chatActions");

const options = () => ({ ...dark, navigationBar: { backgroundColor: Theme.getColors().WHITE } });
const openChat = push("chat", { options });

/** A chat opened from a card that itself was opened from a chat leads back to that chat. */
const openChatOrReturn: Effect<typeof CHAT_OPEN_CHAT> = (payload, type) => {
  if (isShown("chat")) return;
  if (isShown("infocar") && Navigation.getScreenBehind() === "chat") Navigation.pop("infocar");
  else openChat(payload, type);
};

/** One chat: its messages, and what can be sent. */
export const chat = {
  actions: { chat: actions },
  screens: { chat: screen("ChatScreen") },
  slices: { chat: reducer, chatDrafts },
  returns: {
    chat: {
      why: "holds messages that the server hasn't got, by their numbers",
      members: ["messagesAwaitSend", "genId"],
    },
    chatDrafts: { why: "the server knows nothing of them", members: ["texts"] },
  },
  stored: {
    chat: {
      // Forgotten at the next start anyway. To store thousands of messages at each new one takes a tenth of a second.
      skip: ["targetMessages", "typingChats", "hasFailed", "isTargetLocal"],
      byEntry: ["chats", "messages"],
      here: ["targetIdChat", "seqInfoChat"],
      shapes: {
        companions: map(record({}, { name: text, avatar: text })),
        chats: map(Chat),
        badge: map(number),
        attach: map(number),
        infoCar: map(fields),
        messages: map(Messages),
        messagesAwaitSend: map(Messages),
        localRequest: map(record({ nameAction: text, paramsAction: fields })),
      },
    },
    chatDrafts: { shapes: { texts: map(text) } },
  },
  open: { chat: { why: "only counts what is unread", members: ["badge"] } },
  busy: [CHAT_START_BOT, CHAT_LOAD_INIT_MESSAGE, CHAT_LOAD_MESSAGE],
  nav: {
    [CHAT_OPEN_CHAT]: openChatOrReturn,
    ...on([ADSUBMISSION_OPEN_CHAT, INFOCAR_OPEN_CHAT], openChat),
    [PROFILE_OPEN_SUPPORT]: push("chat", {
      options,
      properties: () => ({ analytics: { type: EVENT.PROFILE_OPEN_FEEDBACK } }),
    }),
    [CHAT_CLOSE]: pop("chat"),
  },
  reports: {
    [CHAT_OPEN_KAVO_ID]: event(EVENT.KAVO_ID, ({ analyticsLabel = "from_chat", targetChat }) => ({
      label: targetChat?.context_type === "credit" ? "from_credit_bot" : analyticsLabel,
      context_type: targetChat?.context_type,
    })),
    [CHAT_OPEN_INFO_CAR]: ({ uuid, car, analiticsInfo }) => reportCarView(uuid, car, analiticsInfo?.label),
    [CHAT_ANALYTIC_OPEN_CHAT]({ userId = "", carUuid = "", isNew, context_type, loginType, from_label }) {
      Analytics.customEvent(EVENT.CARD_OPEN_CHAT, {
        user_id: userId,
        car_id: carUuid,
        label: subjectOfChat(isNew),
        context_type,
        login_type: loginType,
        from_label,
      });
      if (from_label === "from_chat") {
        Analytics.customEvent(EVENT.CARD_OPEN_LIST);
        if (context_type === "credit") Analytics.customEvent(EVENT.GET_CREDIT_BTN, { label: "from_chat" });
      }
      if (context_type === "osago") Analytics.customEvent(EVENT.CHAT_OPEN_INSURANCE);
      if (context_type === "credit") Analytics.customEvent(EVENT.CHAT_OPEN_KREDIT);
    },
    ...on([CHAT_ANALYTIC_CREATE_CHAT, LISTCHAT_ANALYTICS_CREATE_CHAT], ({ carID = "", label, topic, context_type }) => {
      Analytics.customEvent(EVENT.CREATE_CHAT, { car_id: carID, label, topic, context_type });
      if (!context_type || context_type === "car_buy") Analytics.customEvent(EVENT.CREATE_CHAT_CARD);
      if (context_type === "osago") Analytics.customEvent(EVENT.CREATE_CHAT_INSURANCE);
      if (context_type === "credit") Analytics.customEvent(EVENT.CREATE_CHAT_CREDIT);
    }),
    [CHAT_LOAD_INIT_MESSAGE_FAILD]: event(EVENT.CHAT_ERROR, ({ user }) => ({ user_id: user?.id ?? "" })),
    [CHAT_ANALITICS_CALL_PHONE]: event(EVENT.CALL_PHONE, ({ isAuth }) => ({ isAuth, label: "chat" })),
  },
  links: { urlsChat: actions.onInitDeeplink },
} satisfies Feature;

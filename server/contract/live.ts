import { type Answer, type Contract, coded, named } from "./answer";
import { market } from "./market";

const files = "https://media.velora.example/chat";

/** What a message of each type carries. Any of them may have a `text`. */
const bodies: Record<string, object> = {
  default: {
    text: "Здравствуйте! Машина ещё продаётся?",
    attachments: [
      { t: "image", d: { link: `${files}/kuzov.jpg`, name: "кузов.jpg", mime: "image/jpeg" } },
      { t: "document", d: { link: `${files}/pts.pdf`, name: "птс.pdf", mime: "application/pdf" } },
    ],
  },
  form_button: { text: "Заполнить анкету" },
  input_mask: { text: "Дата рождения", mask: "99.99.9999", validator: "dd.mm.yyyy", keyboard_type: "numeric" },
  selection_buttons: {
    text: "Когда вам удобно приехать на осмотр?",
    buttons: [
      {
        message: "Сегодня",
        text: "Приеду сегодня",
        color: "#2E7D32",
        event: "chat_visit_today",
        delay_call_name: "remind_visit",
        delay_call_period: 30,
      },
      {
        message: "Посмотреть на карте",
        text: "",
        color: "#1565C0",
        event: "chat_visit_map",
        link: "https://velora.example/offices/1",
        links: [{ url: "https://velora.example/offices" }, { url: "https://velora.example/contacts" }],
      },
    ],
    for_user_ids: ["501", "502"],
    buttons_style: "fast_action",
    result: "",
  },
  document: { text: "Договор", link: `${files}/dogovor.pdf`, name: "договор.pdf", mime: "application/pdf" },
  image: { text: "Вид сзади", link: `${files}/szadi.jpg`, name: "сзади.jpg", mime: "image/jpeg" },
  images_pack: {
    text: "",
    images: [
      { t: "image", d: { link: `${files}/salon.jpg`, name: "салон.jpg", mime: "image/jpeg" } },
      { t: "image", d: { link: `${files}/motor.png`, name: "мотор.png", mime: "image/png" } },
    ],
  },
  rate_button: { text: "Оцените разговор", link: "https://velora.example/rate/77" },
  pay_button: {
    text: "Счёт за бронирование",
    link: "https://velora.example/pay/31",
    links: [{ url: "https://pay.velora.example/31" }, { url: "https://pay.velora.example/31/card" }],
    title: "Бронирование автомобиля",
    amount: 15000.5,
    event: "chat_pay",
    type: "KavoPay",
  },
  link_button: {
    text: "Подтвердите личность",
    link: "https://velora.example/login",
    links: [{ url: "https://velora.example/login?from=chat" }, { url: "https://velora.example/help" }],
    title: "Войти",
    event: "chat_login",
    type: "kavo_id_auth_link",
  },
};

const payload = (t: string, id: number, user: number | string = 9001) => ({
  id,
  t,
  d: bodies[t],
  ts: 1_760_000_000 + id,
  user_id: user,
});

const quote = {
  reply_at_id: "m-40",
  reply_at_seq: 40,
  reply_at_payload: coded({ ...payload("default", 40, 501), d: { text: "Можно посмотреть машину в субботу?" } }),
};

const stored = (t: string, id: number) => ({
  id: `m-${id}`,
  seq: id,
  user_id: 9001,
  payload: coded(payload(t, id)),
});

/** What a message has to say, and a stored one. */
const needsOfPayload = (path: string) => ["id", "d", "ts"].map((name) => `${path}.${name}`);
const needsOfStored = (path: string) => [`${path}.payload`, ...needsOfPayload(`${path}.payload`)];

/** One file without its data, and nothing is shown of the message. */
const leansOfPayload = (path: string) => ({
  [`${path}.d.attachments[].d`]: [`${path}.d`],
  [`${path}.d.images[].d`]: [`${path}.d.images`],
});

/** Ids are numbers or texts, times are seconds or milliseconds. */
const formsOfPayload = (path: string) => ({
  [`${path}.id`]: ["41"],
  [`${path}.user_id`]: ["9001"],
  [`${path}.ts`]: [1_760_000_041_000],
});
const formsOfStored = (path: string) => ({
  [`${path}.id`]: [41],
  [`${path}.user_id`]: ["9001"],
  ...formsOfPayload(`${path}.payload`),
});

/** The message that another one answers. */
function quoteIn(path: string) {
  const all = Object.keys(quote).map((name) => `${path}.${name}`);
  const inner = `${path}.reply_at_payload`;
  return {
    needs: needsOfPayload(inner),
    // Only together they tell which message is answered.
    leans: { [`${path}.reply_at_id`]: all, [inner]: all },
    forms: {
      [`${path}.reply_at_id`]: [40, ""],
      ...formsOfPayload(inner),
    },
  };
}

/** One message of each type. */
const history: Answer = {
  whole: { messages: Object.keys(bodies).map((t, at) => ({ ...stored(t, 41 + at), ...quote })) },
  needs: [...needsOfStored("messages[]"), ...quoteIn("messages[]").needs],
  leans: { ...leansOfPayload("messages[].payload"), ...quoteIn("messages[]").leans },
  forms: {
    ...formsOfStored("messages[]"),
    ...quoteIn("messages[]").forms,
    "messages[].payload.d.buttons_style": [1],
  },
};

const botInfo = { context_name: "credit_bot", is_running: true, can_be_restarted: false, client_can_not_write: false };

const metaOfCar = {
  name: "Kia Rio",
  photo: "https://media.velora.example/cars/7/1.jpg",
  car: "7",
  context_type: "car_buy",
  onboarding_was_shown: true,
};
const metaOfCredit = {
  name: "Кредит на автомобиль",
  photo: "",
  car: "",
  context_type: "credit",
  onboarding_was_shown: false,
};

/** Remote calls of the live channel by their methods: what the result's `data` holds. */
export const liveCalls: Contract = {
  GetMembership: {
    whole: {
      member: {
        card: coded({ fn: "Орлова", gn: "Мария", thumbnail: "https://media.velora.example/people/9001.jpg" }),
        activity: "online",
      },
    },
    needs: ["member", "member.card"],
  },
  LoadHistory: history,
  // A user without chats may get nothing at all.
  GetChannels: {
    whole: {
      channels: [
        {
          key: "chat-7",
          seq: 41,
          seqread: 39,
          meta: coded(metaOfCar),
          last_message: stored("default", 41),
          bot_info: botInfo,
          is_pinned: true,
          weight: 10,
        },
        {
          key: "chat-8",
          seq: 0,
          seqread: 0,
          meta: coded(metaOfCredit),
          bot_info: botInfo,
          is_pinned: false,
          weight: 0,
        },
      ],
    },
    needs: ["channels[].key", "channels[].meta", ...needsOfStored("channels[].last_message")],
    leans: leansOfPayload("channels[].last_message.payload"),
    forms: formsOfStored("channels[].last_message"),
  },
  GetContextChannel: {
    whole: { channel: { key: "chat-7", seq: 41, meta: coded(metaOfCar) } },
    needs: ["channel", "channel.key", "channel.meta"],
  },
  GetChannelInfo: {
    whole: {
      channel: {
        key: "chat-7",
        seq: 41,
        employee_seq: { seq_read: 40 },
        meta: coded(metaOfCar),
        last_message: stored("default", 41),
        bot_info: botInfo,
        is_pinned: true,
        weight: 10,
      },
    },
    needs: ["channel", "channel.key", "channel.meta", ...needsOfStored("channel.last_message")],
    leans: leansOfPayload("channel.last_message.payload"),
    forms: formsOfStored("channel.last_message"),
  },
  // The car is as in other answers. Of one that is gone there is none.
  GetCarInfo: { whole: market.getCar?.whole, needs: market.getCar?.needs?.filter((need) => need !== "car") },
  GetCommonChannel: { whole: { channel: { key: "support-501" } }, needs: ["channel", "channel.key"] },
  SetButtonSelected: { whole: {} },
};

/** A message as it is published on its chat's channel. */
const published = (t: string): Answer => ({
  whole: { seq: 41, data: { ...payload(t, 41), ...quote } },
  needs: ["data", ...needsOfPayload("data"), ...quoteIn("data").needs],
  // What a body says depends on its type.
  leans: { "data.t": ["data.d"], ...leansOfPayload("data"), ...quoteIn("data").leans },
  forms: { ...formsOfPayload("data"), ...quoteIn("data").forms },
});

const creditEvent = {
  credit_requests: named({
    pos: {
      status: "approved",
      updated_at: "2026-11-20T10:15:00Z",
      car_uuid: "0b5f6a3e-7c1d-4a52-9d0e-5f1f7c2b9a07",
      car_title: "Kia Rio",
      amount: 900_000,
      amount_approved: 850_000,
      sum_insured: 0,
      down_payment: 200_000,
    },
  }),
  rating: { financial_status: "high", expired_date: "2027-12-31T00:00:00Z" },
};

/** A notice on "user_events:" and the user's id; each has members of its own in `data`. */
const notice = (name: string, data: object, needs: string[], forms: Record<string, unknown[]> = {}): Answer => ({
  whole: { data: { name, channel: "chat-7", user_id: 9001, seq: 41, data } },
  needs: ["data", "data.name", ...needs.map((need) => `data.${need}`)],
  forms: { "data.user_id": ["9001"], ...forms },
});

/**
 * What arrives on subscribed channels: "message/…" is a message of that type on its chat's channel, everything else the
 * notice of that name on the user's own.
 */
export const events: Contract = {
  ...Object.fromEntries(Object.keys(bodies).map((t) => [`message/${t}`, published(t)])),
  new_msg: notice("new_msg", {}, ["channel"]),
  msg_typing: notice("msg_typing", {}, ["channel", "user_id"]),
  msg_read: notice("msg_read", {}, ["channel", "user_id", "seq"]),
  msg_received: notice("msg_received", {}, []),
  msg_deleted: notice("msg_deleted", { message_id: "m-41" }, ["channel", "data"], { "data.data.message_id": [41] }),
  manager_status_changed: notice("manager_status_changed", { activity: "offline" }, ["user_id", "data"]),
  client_can_not_write: notice("client_can_not_write", { value: true }, ["channel", "data"]),
  // What these two tell may also come in camel case.
  credits_credit_request_status_change: notice("credits_credit_request_status_change", creditEvent, [], {
    "data.data": [{ creditRequests: {}, rating: { financialStatus: "low", expiredDate: "2027-12-31T00:00:00Z" } }],
  }),
  client_scorer_got_rating: notice("client_scorer_got_rating", { rating: creditEvent.rating }, [], {
    "data.data": [{ rating: { financialStatus: "low", expiredDate: "2027-12-31T00:00:00Z" } }],
  }),
};

/** Requests of "/chat", "/botfather", "/media" and "/invites". */
export const chat: Contract = {
  getDefaultChannels: {
    whole: {
      channels: [
        {
          key: "common",
          meta: coded({ name: "Велора", photo: "", car: "", context_type: "common", onboarding_was_shown: false }),
          messages: [{ payload: coded(payload("default", 1)) }, { payload: coded(payload("link_button", 2)) }],
          last_message: stored("link_button", 2),
          seq: 2,
          seqread: 0,
          unread: 2,
          bot_info: botInfo,
          is_pinned: true,
          weight: 100,
        },
        {
          key: "car_7",
          meta: coded({
            name: "Kia Rio",
            photo: "https://media.velora.example/cars/7/1.jpg",
            car: "7",
            context_type: "car_buy",
            onboarding_was_shown: true,
            car_uuid: "0b5f6a3e-7c1d-4a52-9d0e-5f1f7c2b9a07",
          }),
          messages: [{ payload: coded({ t: "default", d: bodies.default }) }],
          last_message: stored("default", 1),
          seq: 1,
          seqread: 0,
          unread: 1,
          bot_info: botInfo,
          is_pinned: false,
          weight: 0,
        },
      ],
    },
    // A guest's messages may do without id, sender and time, and his chats without key. Whoever reads `meta` refuses all
    // chats when one is without.
    needs: ["channels[].messages[].payload", ...needsOfStored("channels[].last_message")],
    forms: { ...formsOfPayload("channels[].messages[].payload"), ...formsOfStored("channels[].last_message") },
  },
  loadHistory: history,
  getCurrentTime: { whole: { milliseconds: 1_760_000_041_000 }, needs: ["milliseconds"] },
  canStartContext: { whole: { can: true } },
  startContext: { whole: {} },
  switchOff: { whole: {} },
  addChatDelayCall: { whole: {} },
  uploadFile: {
    whole: {
      url: `${files}/dogovor.pdf`,
      mime_type: "application/pdf",
      filename: "5f1f7c2b.pdf",
      client_filename: "договор.pdf",
    },
    needs: ["url"],
  },
  uploadImage: {
    whole: {
      urls: {
        url_original: "https://media.velora.example/ads/1.jpg",
        url_preview: "https://media.velora.example/ads/1s.jpg",
      },
      filename: "5f1f7c2c.jpg",
    },
    needs: ["urls"],
  },
  inviteCode: { whole: {} },
};

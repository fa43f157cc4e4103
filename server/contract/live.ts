import { type Answer, type Contract, coded } from "./answer";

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

const quote = { reply_at_id: "m-40", reply_at_seq: 40, reply_at_payload: coded(payload("default", 40, 501)) };

const quoted = Object.keys(quote).map((name) => `messages[].${name}`);

const stored = (t: string, id: number) => ({
  id: `m-${id}`,
  seq: id,
  user_id: 9001,
  payload: coded(payload(t, id)),
});

/** What a stored message has to have, told by the path of its list or of the message itself. */
const needsOfStored = (path: string) =>
  ["payload", "payload.id", "payload.d", "payload.ts", "payload.user_id"].map((name) => `${path}.${name}`);
/** Ids are numbers or texts. Times are seconds or milliseconds. */
const formsOfStored = (path: string) => ({
  [`${path}.id`]: [41],
  [`${path}.user_id`]: ["9001"],
  [`${path}.payload.id`]: ["41"],
  [`${path}.payload.user_id`]: ["9001"],
  [`${path}.payload.ts`]: [1_760_000_041_000],
});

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
  LoadHistory: {
    // One message of each type. The first answers another.
    whole: { messages: Object.keys(bodies).map((t, at) => ({ ...stored(t, 41 + at), ...(at === 0 ? quote : {}) })) },
    needs: needsOfStored("messages[]"),
    leans: { "messages[].reply_at_id": quoted, "messages[].reply_at_payload": quoted },
    forms: {
      ...formsOfStored("messages[]"),
      "messages[].reply_at_id": [40, ""],
      "messages[].payload.d.buttons_style": [1],
    },
  },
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
    forms: formsOfStored("channel.last_message"),
  },
  GetCarInfo: {
    whole: {
      car: {
        id: 7,
        uuid: "0b5f6a3e-7c1d-4a52-9d0e-5f1f7c2b9a07",
        is_new: false,
        is_published: true,
        price: 1_250_000,
        year: 2019,
        brand: { name: "Kia" },
        model: { name: "Rio" },
        folder: { name: "IV" },
        modification: { name: "1.6 AT (123 л.с.)" },
        images: [
          {
            urls: {
              url_preview: "https://media.velora.example/cars/7/1s.jpg",
              url_original: "https://media.velora.example/cars/7/1.jpg",
            },
          },
          { urls: { url_preview: "", url_original: "https://media.velora.example/cars/7/2.jpg" } },
        ],
      },
    },
  },
  GetCommonChannel: { whole: { channel: { key: "support-501" } }, needs: ["channel", "channel.key"] },
  SetButtonSelected: { whole: {} },
};

/** What each type can't do without. */
const needsOfBody: Record<string, string[]> = {
  default: ["attachments[].d"],
  images_pack: ["images[].d"],
};

/** A message as it is published on its chat's channel. */
const published = (t: string): Answer => ({
  whole: { seq: 41, data: { ...payload(t, 41), ...quote } },
  needs: [
    ...["seq", "data", "data.id", "data.user_id", "data.ts", "data.d"],
    ...(needsOfBody[t] ?? []).map((name) => `data.d.${name}`),
  ],
  forms: {
    "data.id": ["41"],
    "data.user_id": ["9001"],
    "data.ts": [1_760_000_041_000],
    "data.reply_at_id": [40, ""],
    ...(t === "selection_buttons" && { "data.d.buttons_style": [1] }),
  },
});

const creditEvent = {
  credit_requests: {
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
    finara: { status: "created", updated_at: "2026-11-21T08:00:00Z", car_title: "Kia Rio", amount: "900000" },
  },
  rating: { financial_status: "high", expired_date: "2027-12-31T00:00:00Z" },
};

/** A notice on "user_events:" and the user's id. */
const notice = (
  name: string,
  members: Record<string, unknown>,
  needs = Object.keys(members),
  forms: Record<string, unknown[]> = {},
): Answer => ({
  whole: { data: { name, ...members } },
  needs: ["data", "data.name", ...needs.map((need) => `data.${need}`)],
  forms: { ...("user_id" in members && { "data.user_id": ["9001"] }), ...forms },
});

/**
 * What arrives on subscribed channels: "message/…" is a message of that type on its chat's channel, everything else the
 * notice of that name on the user's own.
 */
export const events: Contract = {
  ...Object.fromEntries(Object.keys(bodies).map((t) => [`message/${t}`, published(t)])),
  new_msg: notice("new_msg", { channel: "chat-7", user_id: 9001, seq: 41 }, ["channel"]),
  msg_typing: notice("msg_typing", { channel: "chat-7", user_id: 9001 }),
  msg_read: notice("msg_read", { channel: "chat-7", user_id: 9001, seq: 41 }),
  msg_received: notice("msg_received", { channel: "chat-7", user_id: 9001, seq: 41 }, []),
  msg_deleted: notice("msg_deleted", { channel: "chat-7", data: { message_id: "m-41" } }, ["channel", "data"], {
    "data.data.message_id": [41],
  }),
  manager_status_changed: notice("manager_status_changed", { user_id: 9001, data: { activity: "offline" } }),
  client_can_not_write: notice("client_can_not_write", { channel: "chat-7", data: { value: true } }),
  // Their members may come in snake case or in camel case.
  credits_credit_request_status_change: notice("credits_credit_request_status_change", { data: creditEvent }, [], {
    "data.data": [{ creditRequests: {}, rating: { financialStatus: "low", expiredDate: "2027-12-31T00:00:00Z" } }],
  }),
  client_scorer_got_rating: notice("client_scorer_got_rating", { data: { rating: creditEvent.rating } }, [], {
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
          meta: coded({ name: "Велора", photo: "", context_type: "common", onboarding_was_shown: false }),
          messages: [{ payload: coded(payload("default", 1)) }, { payload: coded(payload("link_button", 2)) }],
          last_message: { id: "m-2", seq: 2, payload: coded(payload("link_button", 2)) },
          seq: 2,
          seqread: 0,
          unread: 2,
          bot_info: botInfo,
          is_pinned: true,
          weight: 100,
        },
        {
          meta: coded({
            name: "Kia Rio",
            photo: "https://media.velora.example/cars/7/1.jpg",
            context_type: "car_buy",
            onboarding_was_shown: true,
            car_uuid: "0b5f6a3e-7c1d-4a52-9d0e-5f1f7c2b9a07",
          }),
          messages: [{ payload: coded({ t: "default", d: { text: "Спросите о машине" } }) }],
          seq: 1,
          seqread: 0,
          unread: 1,
          bot_info: botInfo,
          is_pinned: false,
          weight: 0,
        },
      ],
    },
    // A guest's messages may do without id, sender and time, and his chats without key.
    needs: [
      "channels[].meta",
      "channels[].messages[].payload",
      "channels[].messages[].payload.d",
      "channels[].last_message.payload",
      "channels[].last_message.payload.d",
    ],
    forms: {
      "channels[].messages[].payload.id": ["1"],
      "channels[].messages[].payload.user_id": ["9001"],
      "channels[].messages[].payload.ts": [1_760_000_001_000],
      "channels[].last_message.id": [2],
      "channels[].last_message.payload.id": ["2"],
      "channels[].last_message.payload.user_id": ["9001"],
      "channels[].last_message.payload.ts": [1_760_000_002_000],
    },
  },
  loadHistory: {
    whole: { messages: Object.keys(bodies).map((t, at) => stored(t, 41 + at)) },
    needs: needsOfStored("messages[]"),
    forms: { ...formsOfStored("messages[]"), "messages[].payload.d.buttons_style": [1] },
  },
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

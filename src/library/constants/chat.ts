/** Widgets of bots inside the chat's messages. */
export const CHAT_WIDGET_TYPE = {
  FAST_ACTION: "fastAction",
  CAR: "car",
  CAR_LINK: "carLink",
  FILE: "file",
  BTN_LINKS: "buttonLinksSingle",
  LIST: "list",
  MASK: "mask",
  SIMPLE_INPUT: "simpleInput",
  KAVOID_AUTH_BUTTON: "kavoIdAuthButton",
  SUGGEST: "suggest",
} as const;

/** Context ids of the built-in chats. */
export const ChatContext = {
  support: "common",
  osago: "osago",
  credit: "credit",
  buy: "car_buy",
  sale: "car_sale",
  ruvidizeze: "car_select",
  tesla: "order_tesla",
  chery: "order_chery",
  exeed: "order_exeed",
} as const;

/** The support chat and its companion have this id. */
export const CHAT_SUPPORT_ID = "common";
export const CHAT_SUPPORT_NAME = "Велора";

export const CHAT_OSAGO_NAME = "Оформить страховку";
export const CHAT_CAR_LOAN_NAME = "Кредит на автомобиль";
export const CHAT_TESLA_NAME = "Предзаказ Tesla";
export const CHAT_CHERY_NAME = "Предзаказ Chery";
export const CHAT_CAR_SELECT = "Бесплатный автоподбор";

/** The fixed height of a row of the chat list. */
export const CHAT_CARD_HEIGHT = 92;

export const CHAT_PAY_BUTTON_TYPE = {
  KAVOPAY: "kavopay",
} as const;

import { linkScheme } from "@/platform/linkScheme";
import { productSettings, webHost } from "@/platform/productSettings";
import { isObject } from "./guards";
import type { HistoryItem } from "./historyItem";
import { LinkEntry, SelectionButton } from "./messageButtons";
import { formatNumber, NO_BREAK_SPACE, numberFormat } from "./numbers";
import { anything, id, list, number, type Of, or, record, text } from "./shapes";
import { fromEncode } from "./text";
import { addToQuery, getUrlParams } from "./urls";

type Id = Of<typeof id>;

export interface ChatFile {
  id: Id;
  uri: string;
  /** A MIME type. */
  fileType?: string;
  isLoad?: boolean;
  properties: { name: string; fileSize?: number; width?: number; height?: number };
}

/** An uploaded file, as it goes into a message. */
export interface SentFile {
  t: "image" | "document";
  d: { link: string; name: string; mime: string };
}

export interface ButtonLinks {
  title: string;
  buttons: { text: string; uri: LinkEntry[]; type?: string; analyticsEvent?: string }[];
}

/** What a message holds: a text, and at most one of the others. */
export interface MessageContent {
  text: { text: string };
  /** All that was written, where a part of it is shown as a bill or as a car. */
  written?: string;
  fileSource?: Record<string, ChatFile>;
  buttonLinksSingle?: ButtonLinks;
  authLink?: { uri: LinkEntry[]; analyticsEvent?: string };
  buttonLinkCar?: { uuid: string; link: string; host: string };
  selectionsButton?: { title: string; buttons?: SelectionButton[]; for_user_ids?: string[]; buttonStyle?: Id };
  mask?: { title: string; mask?: string; validator?: string; keyboardType?: string };
}

export interface ChatMessage extends MessageContent {
  /** The key by which the message is kept; a small number while it is only on this device. */
  id: Id;
  /** The server's own id. */
  idG?: Id;
  seq?: number;
  t?: string;
  /** Milliseconds since the epoch. */
  time: number;
  userId: Id;
  reply_at_payload?: ChatMessage;
  /** Of the user's own messages. */
  isNotSend?: boolean;
  isErrorSend?: boolean;
  isRead?: boolean;
  /** What was typed, to send it again: of a link, `text` shows less. */
  typed?: string;
  /** It answers a bot that hasn't been told yet, and may be asked to come back later. */
  answer?: { delay_call_name?: string; delay_call_period?: number };
  /** Its files, once the server has them. */
  uploaded?: SentFile[];
  /** Between these times the server may have got it. */
  firstTry?: number;
  lastTry?: number;
  /** The chat's newest message at the last try: once the server has taken it, its own `seq` is higher. */
  after?: number;
}

const UNKNOWN_TYPE = "Данное сообщение не поддерживается, пожалуйста, обновите приложение";
const PAY = "Оплатить";
const BILL = "Счет на оплату";
const RATE_TITLE = "Нам важно Ваше мнение о работе сервиса";
const IDENTITY_LINK = "kavo_id_auth_link";
const EXTENDED_LEVEL = 2;

const FILE_MARK = "attachment://";
const BILL_LINK = `https://${productSettings.billHost}/shortlink`;
const CAR_LINK = `https://${webHost}/cars/`;
/** One may follow another without a blank between them. */
const LINK = /(?:(?:https?|ftp):\/\/|www\.)(?:(?![,;]https?:\/\/)[^\s<>"«»]){2,}/gi;
const PUNCTUATION = ".,?!;:()[]'*";
/** What may stand around nothing but a link. */
const PAIRS = ["()", "«»", '""', "<>"];

const shows = (shown: string): MessageContent => ({ text: { text: shown } });

/** Only the whole part is grouped. */
function chatPrice(amount: number): string {
  const [whole, fraction] = String(amount).split(".");
  return `${formatNumber(whole, " ")}${fraction ? `,${fraction}` : ""}${NO_BREAK_SPACE}₽`;
}

function readFile(key: number, source: unknown): ChatFile {
  if (!isObject(source)) throw new Error("A file without its data");
  const { link, name, mime } = source;
  // Whoever reads the message could send it back.
  if (["file", "content"].includes(linkScheme(text(link) ?? ""))) throw new Error("A file of the reader's own phone");
  return {
    id: key,
    isLoad: false,
    uri: text(link) ?? "",
    fileType: text(mime),
    properties: { name: text(name) ?? "" },
  };
}

const readFiles = (files: unknown): MessageContent["fileSource"] =>
  Object.fromEntries(
    (Array.isArray(files) ? files : []).map((file, key) => [key, readFile(key, isObject(file) ? file.d : undefined)]),
  );

/** The parts of a message's body that several types have. */
const Common = record(
  {},
  { text, title: text, link: text, links: list(LinkEntry), amount: number, event: text, type: text },
);
interface Body extends Of<typeof Common> {
  [field: string]: unknown;
}

const linksOf = ({ link, links = [] }: Body): LinkEntry[] => (link ? [{ url: link }, ...links] : links);

function withExtendedLevel(url: string): string {
  const [address, ...hash] = url.split("#");
  const [, query = ""] = address.split("?");
  if (new URLSearchParams(query).has("authLevel")) return url;
  return [addToQuery(address, { authLevel: EXTENDED_LEVEL }), ...hash].join("#");
}

function readLinkButton(body: Body, shown: string): MessageContent {
  const { title = "", event, type = "" } = body;
  const uri = linksOf(body);
  if (type.toLowerCase() === IDENTITY_LINK) {
    const usable = uri.filter(({ url }) => url).map((entry) => ({ ...entry, url: withExtendedLevel(entry.url) }));
    return { ...shows(shown), authLink: { uri: usable, analyticsEvent: event } };
  }
  return {
    ...shows(shown),
    buttonLinksSingle: { title: "", buttons: [{ text: `${title} `, uri, analyticsEvent: event }] },
  };
}

function readPayButton(body: Body): MessageContent {
  const { title, amount, event, type = "" } = body;
  const sum = amount === undefined ? "" : `Сумма: ${chatPrice(amount)}`;
  const button = { text: PAY, uri: linksOf(body), type: type.toLowerCase(), analyticsEvent: event };
  return { ...shows(""), buttonLinksSingle: { title: [title, sum].filter(Boolean).join(". "), buttons: [button] } };
}

const READERS = new Map<string, (body: Body, shown: string) => MessageContent>([
  ["form_button", () => shows("")],
  [
    "input_mask",
    ({ mask, validator, keyboard_type }, title) => ({
      ...shows(""),
      mask: { title, mask: text(mask), validator: text(validator), keyboardType: text(keyboard_type) },
    }),
  ],
  [
    "selection_buttons",
    ({ buttons, for_user_ids, buttons_style }, title) => ({
      ...shows(title),
      selectionsButton: {
        title,
        buttons: list(SelectionButton)(buttons),
        for_user_ids: list(text)(for_user_ids),
        buttonStyle: id(buttons_style),
      },
    }),
  ],
  ["document", (body, shown) => ({ ...shows(shown), fileSource: { 0: readFile(0, body) } })],
  ["image", (body, shown) => ({ ...shows(shown), fileSource: { 0: readFile(0, body) } })],
  ["images_pack", ({ images }) => ({ ...shows(""), fileSource: readFiles(images) })],
  [
    "rate_button",
    ({ link = "" }) => ({
      ...shows(""),
      buttonLinksSingle: { title: RATE_TITLE, buttons: [{ text: "Оценить", uri: [{ url: link }] }] },
    }),
  ],
  ["pay_button", readPayButton],
  ["link_button", readLinkButton],
]);

/** "Смотрите attachment://image/png photo.png https://…" */
function readFileMarks(shown: string): MessageContent {
  const [before, ...pieces] = shown.split(FILE_MARK);
  const files = pieces.map((piece, index) => {
    const [mime, name, link] = piece.split(" ");
    if (link === undefined) throw new Error("A file without its address");
    return readFile(index + 1, { mime, name, link: link.trim() });
  });
  return { ...shows(before.trim()), fileSource: Object.fromEntries(files.map((file) => [file.id, file])) };
}

const readBill = (written: string, words: string, title: string, url: string, name = PAY): MessageContent => ({
  ...shows(words.trim()),
  written,
  buttonLinksSingle: { title: title || BILL, buttons: [{ text: name, uri: [{ url }] }] },
});

/** "12500 https://…/shortlink/a1" */
function readBillLink(shown: string): MessageContent {
  const start = shown.indexOf(BILL_LINK);
  const before = shown.slice(0, start);
  const [url] = shown.slice(start).split(/\s/, 1);
  const amount = numberFormat.read(before) ?? 0;
  // What is only a sum stands in the title.
  const words = (/\p{L}/u.test(before) ? before : "") + shown.slice(start + url.length);
  return readBill(shown, words, amount > 0 ? `Счет на ${chatPrice(amount)}` : "", url);
}

const ADDRESS = /^[a-z][a-z\d+.-]*:\/\/\S+$/i;

/** The last "[address]", "[title|address]" or "[title|button|address]". The opening bracket may be missing. */
function readBillInBrackets(shown: string): MessageContent | undefined {
  let bill: string[] | undefined;
  let words = "";
  const pieces = shown.split("]");
  const last = pieces.pop() ?? "";
  for (const piece of pieces) {
    const start = piece.lastIndexOf("[") + 1;
    const parts = piece.slice(start).split("|", 3);
    const isBill = ADDRESS.test(parts[parts.length - 1].trim());
    if (isBill) bill = parts.map((part) => part.trim());
    words += isBill ? piece.slice(0, Math.max(0, start - 1)) : `${piece}]`;
  }
  if (!bill) return undefined;
  const [title, name] = bill.length > 1 ? bill : [""];
  return readBill(shown, words + last, title, bill[bill.length - 1], bill.length > 2 ? name : PAY);
}

/** Without the punctuation of the sentence around it. */
function trimLink(link: string): string {
  let end = link.length;
  while (PUNCTUATION.includes(link[end - 1])) end -= 1;
  return link.slice(0, end);
}

/** The first car is shown as a card. Its link leaves the sentence, which closes behind it. */
function readCarLink(shown: string): MessageContent {
  const found = [...shown.matchAll(LINK)].find(([link]) => link.startsWith(CAR_LINK));
  if (!found) return shows(shown);
  const link = trimLink(found[0]);
  let start = found.index;
  let end = start + link.length;
  if (PAIRS.includes(shown.charAt(start - 1) + shown.charAt(end))) {
    start -= 1;
    end += 1;
  }
  if (/\s/.test(shown.charAt(start - 1)) && /^[\s.,?!;:)]?$/.test(shown.charAt(end))) start -= 1;
  const before = shown.slice(0, start).trimStart();
  const after = shown.slice(end);
  return {
    ...shows(before ? before + after : after.replace(/^[\s.,;:]+/, "")),
    written: shown,
    buttonLinkCar: { uuid: getUrlParams(link).ending, link, host: webHost },
  };
}

function readBody(body: Record<string, unknown>, type: string): MessageContent {
  if (typeof (body.text ?? "") !== "string") throw new Error("The text of a message is none");
  const common = { ...Common(body) };
  const { text: shown = "" } = common;
  const read = READERS.get(type);
  if (read) return read(common, shown);
  const { attachments } = body;
  if (type === "default" && Array.isArray(attachments) && attachments.length > 0) {
    return { ...shows(shown), fileSource: readFiles(attachments) };
  }
  if (shown.includes(FILE_MARK)) return readFileMarks(shown);
  if (shown.includes(BILL_LINK)) return readBillLink(shown);
  const bill = readBillInBrackets(shown);
  if (bill) return bill;
  if (shown.includes(CAR_LINK)) return readCarLink(shown);
  return shows(type === "default" ? shown : UNKNOWN_TYPE);
}

/** What of a message's body is shown. One that can't be read shows nothing. */
export function parseObjectMsg(body: unknown, type = "default"): MessageContent {
  if (!isObject(body)) throw new Error("A message without a body");
  try {
    return readBody(body, type);
  } catch {
    return shows("");
  }
}

/** What the user has written himself, where it would be a bill if another had. */
export const findOwnWords = (message: ChatMessage, userId: Id | undefined): string | undefined =>
  message.buttonLinksSingle && String(message.userId) === String(userId) ? message.written : undefined;

const MILLISECOND_DIGITS = 13;

/** The server gives times in seconds or in milliseconds. */
export const toMilliseconds = (ts: number): number => (String(ts).length < MILLISECOND_DIGITS ? ts * 1000 : ts);

/** A message as it travels: as base64 of its JSON text in lists, plain in a live publication. */
const Payload = record({ id, ts: number, user_id: or(id, "") }, { t: text, d: anything });

/** Reads a payload that has been decoded; undefined for what is no message. */
export function readPayload(source: unknown): ChatMessage | undefined {
  const payload = Payload(source);
  if (!payload || !isObject(payload.d)) return undefined;
  const { t, ts, user_id } = payload;
  return { id: payload.id, ...parseObjectMsg(payload.d, t), t, time: toMilliseconds(ts), userId: user_id };
}

function decode(payload: string): ChatMessage | undefined {
  try {
    return readPayload(fromEncode(payload));
  } catch {
    return undefined;
  }
}

/** The quoted message; none when it can't be read. */
export function readReply({
  reply_at_id,
  reply_at_seq,
  reply_at_payload,
}: Partial<HistoryItem>): ChatMessage | undefined {
  const reply = reply_at_id && reply_at_payload ? decode(reply_at_payload) : undefined;
  return reply && { ...reply, seq: reply_at_seq };
}

/** undefined for a message that can't be read. */
export function readMessage(item: HistoryItem): ChatMessage | undefined {
  const message = decode(item.payload);
  if (!message) return undefined;
  const reply = readReply(item);
  return { ...message, idG: item.id, seq: item.seq, ...(reply && { reply_at_payload: reply }) };
}

/** Without those that can't be read: one of them must not cost the others. */
export const readMessages = (items: readonly HistoryItem[]): ChatMessage[] =>
  items.map(readMessage).filter((message) => message !== undefined);

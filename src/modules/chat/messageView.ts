import type { Car, Id } from "@/api";
import { CHAT_WIDGET_TYPE as KIND } from "@/library/constants/chat";
import { NOTSUPPORT_VIDEO_MIME } from "@/library/constants/files";
import { findOwnWords } from "@/library/Utils/messages";
import { formatNumber } from "@/library/Utils/numbers";
import { objectToArray } from "@/library/Utils/objects";
import { checkReg } from "@/library/Utils/text";
import type { ChatFile, ChatMessage, Companion, MessageContent, SelectionButton } from "./types";
import type { ChatAction, ChatViewMessage, MessageWidget } from "./view";

/** The server's name for answers that are shown as suggestions; all other styles are plain buttons. */
const SUGGESTIONS = "SUGGEST";

/** What a message is drawn with, besides what it holds. */
export interface Surroundings {
  /** The signed-in user. */
  userId?: Id;
  companions: Readonly<Record<string, Companion>>;
  infoCar: Readonly<Record<string, Partial<Car> | undefined>>;
  /** For a sender without a picture of his own. */
  avatar?: string;
  /** Up to here the other side has read. */
  seqread?: number;
}

type Files = Omit<Extract<MessageWidget, { type: typeof KIND.FILE }>, "type">;

function sortFiles(files: Record<string, ChatFile>): Files {
  const sorted: Files = { imgList: [], videoList: [], docList: [], anyFileList: [] };
  for (const file of objectToArray(files)) {
    const is = (pattern: string) => Boolean(file.fileType) && checkReg(file.fileType, pattern);
    if (is("image/*")) sorted.imgList.push(file);
    else if (is("video/*") && file.fileType !== NOTSUPPORT_VIDEO_MIME) sorted.videoList.push(file);
    else if (is("application/pdf")) sorted.docList.push(file);
    else sorted.anyFileList.push(file);
  }
  return sorted;
}

function answerOf(button: SelectionButton, id: number): ChatAction {
  const { message = "", text = "", color, event, link, links = [], delay_call_name, delay_call_period } = button;
  return {
    id,
    text: message,
    color,
    analyticsEvent: event,
    methodName: "onAnswerBot",
    arg: {
      text,
      links: link ? [{ url: link }, ...links] : links,
      ...(delay_call_name && { delay_call_name }),
      ...(delay_call_period && { delay_call_period }),
    },
  };
}

function carCard(link: NonNullable<MessageContent["buttonLinkCar"]>, car: Partial<Car> = {}): MessageWidget {
  const { brand = "", model = "", year, price, images } = car;
  const { url_original, url_preview } = images?.[0]?.urls ?? {};
  const name = `${brand} ${model}`;
  return {
    type: KIND.CAR_LINK,
    uuid: link.uuid,
    link: link.link,
    host: link.host,
    photo: url_original || url_preview,
    name,
    info: [year ? `${name} ${year} года` : name.trim(), price && `за ${formatNumber(price, " ")} рублей`]
      .filter(Boolean)
      .join("\n"),
  };
}

const isForUser = ({ selectionsButton }: MessageContent, userId: Id | undefined) =>
  Boolean(selectionsButton?.for_user_ids?.includes(String(userId)));

/** The first content that there is decides. */
function widgetOf(message: MessageContent, { userId, infoCar }: Surroundings): MessageWidget | undefined {
  const { fileSource, mask, buttonLinksSingle, buttonLinkCar, selectionsButton, authLink } = message;
  if (fileSource && Object.keys(fileSource).length > 0) return { type: KIND.FILE, ...sortFiles(fileSource) };
  if (mask) return { type: KIND.MASK, ...mask };
  if (buttonLinksSingle) return { type: KIND.BTN_LINKS, ...buttonLinksSingle };
  if (buttonLinkCar) return carCard(buttonLinkCar, infoCar[buttonLinkCar.uuid]);
  if (selectionsButton) {
    if (!isForUser(message, userId)) return undefined;
    const { buttonStyle, for_user_ids, buttons = [] } = selectionsButton;
    const type = buttonStyle === SUGGESTIONS ? KIND.SUGGEST : KIND.FAST_ACTION;
    return { type, for_user_ids, actionList: buttons.map(answerOf) };
  }
  return authLink && { type: KIND.KAVOID_AUTH_BUTTON, ...authLink };
}

/** These ask for an answer, which is given below the messages. */
const QUESTIONS: readonly (string | undefined)[] = [KIND.MASK, KIND.FAST_ACTION, KIND.SUGGEST];

interface Made {
  /** What it was made with. */
  parts: readonly unknown[];
  view: ChatViewMessage;
}
const made = new WeakMap<ChatMessage, Made>();

/** A message as the screen draws it: the same object for as long as nothing that it shows has changed. */
export function viewMessage(message: ChatMessage, surroundings: Surroundings): ChatViewMessage {
  const { companions, infoCar, seqread = 0, userId } = surroundings;
  const { id, seq, time, reply_at_payload, buttonLinkCar, isNotSend = false, isErrorSend = false } = message;
  const { name, activity, ...card } = companions[message.userId] ?? {};
  const avatar = card.avatar || surroundings.avatar;
  // The number of one that isn't sent is a guess, which others soon pass.
  const isRead = !isNotSend && (Boolean(message.isRead) || (Boolean(seq) && seqread >= Number(seq)));
  const reply = reply_at_payload && viewMessage(reply_at_payload, surroundings);
  const car = buttonLinkCar && infoCar[buttonLinkCar.uuid];
  const parts = [name, activity, avatar, isRead, reply, car, userId];

  const known = made.get(message);
  if (known?.parts.every((part, place) => part === parts[place])) return known.view;

  // A message that came back to life without its content has no text either.
  const ownWords = findOwnWords(message, userId);
  const text = ownWords ?? message.text?.text ?? "";
  const widget = ownWords === undefined ? widgetOf(message, surroundings) : undefined;
  const view: ChatViewMessage = {
    _id: id,
    text,
    ...(message.written && { written: message.written }),
    createdAt: time,
    user: { _id: message.userId, name, avatar, activity },
    seq,
    isRead,
    isNotSend,
    isErrorSend,
    ...(widget && { widget }),
    ...(QUESTIONS.includes(widget?.type) && { isHideText: !text }),
    ...(reply && { reply }),
  };
  made.set(message, { parts, view });
  return view;
}

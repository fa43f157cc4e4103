import { BotInfo } from "@/api";
import { LinkEntry, SelectionButton } from "@/library/Utils/messageButtons";
import { fields, flag, id, list, map, number, record, type Shape, text } from "@/library/Utils/shapes";
import type { ChatChannel, ChatMessage, MessageMap } from "./types";

const File = record(
  { id, uri: text, properties: record({ name: text }, { fileSize: number, width: number, height: number }) },
  { fileType: text, isLoad: flag },
);
const isKind = (value: unknown) => (value === "image" || value === "document" ? value : undefined);
const SentFile = record({ t: isKind, d: record({ link: text, name: text, mime: text }) });
const LinkButton = record({ text, uri: list(LinkEntry) }, { type: text, analyticsEvent: text });

/** A message as it is kept on the device. */
const Message: Shape<ChatMessage> = record(
  { id, time: number, userId: id, text: record({ text }) },
  {
    idG: id,
    seq: number,
    t: text,
    typed: text,
    written: text,
    answer: record({}, { delay_call_name: text, delay_call_period: number }),
    uploaded: list(SentFile),
    firstTry: number,
    lastTry: number,
    after: number,
    isNotSend: flag,
    isErrorSend: flag,
    isRead: flag,
    fileSource: map(File),
    buttonLinksSingle: record({ title: text, buttons: list(LinkButton) }),
    authLink: record({ uri: list(LinkEntry) }, { analyticsEvent: text }),
    buttonLinkCar: record({ uuid: text, link: text, host: text }),
    selectionsButton: record(
      { title: text },
      { buttons: list(SelectionButton), for_user_ids: list(text), buttonStyle: id },
    ),
    mask: record({ title: text }, { mask: text, validator: text, keyboardType: text }),
    reply_at_payload: (value: unknown) => Message(value),
  },
);
export const Messages: Shape<MessageMap> = map(Message);

export const Chat: Shape<ChatChannel> = record(
  { key: text },
  {
    name: text,
    avatar: text,
    context_type: text,
    onboarding_was_shown: flag,
    seq: number,
    seqread: number,
    car: fields,
    bot_info: BotInfo,
    last_message: Message,
    is_pinned: number,
    isLocal: flag,
  },
);

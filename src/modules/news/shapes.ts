import { id, number, record, type Shape, text } from "@/library/Utils/shapes";
import type { NewsContent, NewsEntry, NewsRate, NewsRateReason } from "./types";

const Content: Shape<NewsContent> = record(
  {},
  {
    alias: text,
    title: text,
    text,
    image_url: text,
    button_text: text,
    button_link_app: text,
    button_link_web: text,
    start_at: text,
    finish_at: text,
  },
);
export const Entry: Shape<NewsEntry> = record({ id: number, data: Content });

const code: Shape<NewsRate["rate_code"]> = (value) =>
  value === "like" || value === "dislike" || value === "" ? value : undefined;
export const Rate: Shape<NewsRate> = record({ rate_code: code }, { reason_code: text });
export const Reason: Shape<NewsRateReason> = record({ id, reason: text }, { icon_link: text });

import { list, number, type Of, record, text } from "./shapes";

/** The links behind a button of a message, tried in order. */
export const LinkEntry = record({ url: text });
export type LinkEntry = Of<typeof LinkEntry>;

export const SelectionButton = record(
  {},
  {
    /** What stands on the button. */
    message: text,
    /** What it answers. */
    text,
    color: text,
    event: text,
    link: text,
    links: list(LinkEntry),
    delay_call_name: text,
    /** Minutes. */
    delay_call_period: number,
  },
);
export type SelectionButton = Of<typeof SelectionButton>;

import { I } from "@/library/I";
import { Theme } from "@/library/theme";
import type { ToastMessage } from "@/store/app/types";
import type { ActionOf, Payloads } from "@/store/payloads";
import type { Operation } from "@/store/types";

type NoticeType = {
  [T in keyof Payloads]: ToastMessage extends Payloads[T] ? T : never;
}[keyof Payloads];

/** Short notices over any screen. A feature tells them by a type of its own; `time` is in milliseconds. */
export function notices(type: NoticeType, time?: number) {
  const tell =
    (message: ToastMessage): Operation =>
    (dispatch) =>
      dispatch({ type, payload: { ...message, time } } as ActionOf<NoticeType>);
  return {
    tellDone: (text: string) => tell({ text: I.text(text) }),
    tellFailure: (text: string) => tell({ text: I.text(text), color: Theme.getColors().NOTIFY }),
  };
}

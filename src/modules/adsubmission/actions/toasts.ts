import { I } from "@/library/I";
import { Theme } from "@/library/theme";
import type { Operation } from "@/store/types";
import { ADSUBMISSION_SHOW_TOAST } from "../types";

export const IN_MODERATION = "Объявление на модерации";
const TOAST_MS = 3000;

export const tellDone =
  (text: string): Operation =>
  (dispatch) =>
    dispatch({ type: ADSUBMISSION_SHOW_TOAST, payload: { text: I.text(text), time: TOAST_MS } });

export const tellFailure =
  (text: string): Operation =>
  (dispatch) => {
    const color = Theme.getColors().NOTIFY;
    dispatch({ type: ADSUBMISSION_SHOW_TOAST, payload: { text: I.text(text), color, time: TOAST_MS } });
  };

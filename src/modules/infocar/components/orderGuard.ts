/** The orders of an inspection and of a report open one and the same chat, so that a press on one holds back the other. */
export const ORDER_KEY = "btn1";
export const PRESS_MS = 2000;

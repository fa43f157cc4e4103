/** For a view whose parts may be pressed without closing the keyboard. Phones need nothing for it. */
export const keepFocus: object = {};

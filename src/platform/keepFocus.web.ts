/** A browser moves the focus to whatever is pressed, which closes the keyboard. */
export const keepFocus: object = { onMouseDown: (event: MouseEvent) => event.preventDefault() };

/** Whether a covered element gets the focus back. In a text field it would open the keyboard, or what the field leads to. */
export const takesFocusBack = (element: EventTarget | null): element is HTMLElement =>
  element instanceof HTMLElement && element.isConnected && !element.matches("input, textarea, [contenteditable]");

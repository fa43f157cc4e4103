/** A browser's press goes on from the field to all that it stands in. */
export const isTextField = (target: unknown): boolean =>
  target instanceof Element && target.closest("input, textarea, select, [contenteditable]") !== null;

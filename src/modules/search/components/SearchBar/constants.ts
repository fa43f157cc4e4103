/** Room beside the moved bar for the button that leaves the suggestions. */
export const CANCEL_ROOM = 84;
export const MOVE_MS = 300;

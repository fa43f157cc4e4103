export const TOAST_CLOSE = "Toast/TOAST_CLOSE";

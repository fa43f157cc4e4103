export const TUTORIAL_CLOSE = "Tutorial/TUTORIAL_CLOSE";

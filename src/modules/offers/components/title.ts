/** Every page of the screen has it. */
export const TITLE = "Заявка на автокредит";

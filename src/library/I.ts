/** The one way of every text to the screen. The app speaks Russian, the language of its source texts. */
export const I = { text: (russian: string): string => russian };

/** Every text on the screen goes through here. The app is in Russian, like the texts in the code. */
export const I = { text: (russian: string): string => russian };

/** Stands for something that the app knows: it fills it in before it shows the text. */
export const fact = (path: string) => `\${${path}}`;

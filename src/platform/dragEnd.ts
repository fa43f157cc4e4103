/** Called when a drag ends. Phones press nothing then. */
export const ignoreClick = (): void => {};

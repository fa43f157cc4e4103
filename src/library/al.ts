/** Builds an accessibility label from its parts; an empty text keeps its place. */
export const al = (...parts: (string | number | null | undefined)[]): string =>
  parts.filter((part) => part !== null && part !== undefined).join("_");

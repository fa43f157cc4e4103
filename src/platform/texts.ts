/** The members of a record that are texts, the only values that push messages carry. */
export const textsOf = (record: object): Record<string, string> =>
  Object.fromEntries(Object.entries(record).filter((entry): entry is [string, string] => typeof entry[1] === "string"));

/** The text of an error, which names its kind and its message. */
export const errorText = (error: Error): string => String(error) || "Empty error";

/** The JSON text of a value. Without this, "{}" would be all that is left of an error in it. */
export const jsonText = (value: unknown): string | undefined =>
  JSON.stringify(value, (_name, member: unknown) => (member instanceof Error ? errorText(member) : member));

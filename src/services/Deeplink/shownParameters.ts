import { HIDDEN, redact } from "@/library/log/redact";

/** A link's parameters for logs and analytics. In a link "code" and "state" always belong to a login. */
export const shownParameters = (parameters: Record<string, unknown>): Record<string, unknown> =>
  redact(
    Object.fromEntries(
      Object.entries(parameters).map(([name, value]) => [name, /^(?:code|state)$/i.test(name) ? HIDDEN : value]),
    ),
  );

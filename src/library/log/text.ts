import { redact } from "./redact";

const DEEPEST = 4;

/** The values of one log call as JSON text, four levels deep, without functions and secrets. */
export function logText(values: unknown[]): string {
  return JSON.stringify(redact(copy(values, 0)), null, 1);
}

function copy(source: object | null, depth: number): object {
  const members = Object.entries(source ?? {}).filter(([, value]) => typeof value !== "function");
  return Object.fromEntries(
    members.map(([key, value]) => {
      if (typeof value !== "object") return [key, value];
      return [key, depth < DEEPEST ? copy(value, depth + 1) : "[...MORE]"];
    }),
  );
}

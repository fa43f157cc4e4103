import { isDeepStrictEqual } from "node:util";
import { decodePayload } from "../payload";
import { type Answer, change, dropRecordOf, pathsOf, toWire } from "./answer";

/** What the app makes of an answer. */
export type Read = (answer: unknown) => Promise<unknown>;
export const FAILED = "the call fails";

const isRecord = (value: unknown): value is object => typeof value === "object" && value !== null;

/** The same with what came as base64 of a record, and without null. */
function plain(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(plain);
  if (isRecord(value)) {
    const members = Object.entries(value).filter(([, member]) => (member ?? null) !== null);
    return Object.fromEntries(members.map(([name, member]) => [name, plain(member)]));
  }
  try {
    return typeof value === "string" && value.startsWith("ey") ? plain(decodePayload(value)) : value;
  } catch {
    return value;
  }
}

const valuesOf = (value: unknown): string[] =>
  isRecord(value) ? Object.values(value).flatMap(valuesOf) : value === undefined ? [] : [String(value)];

/** Those of the first that the second doesn't have as often. */
function without(values: string[], others: string[]): string[] {
  const left = [...others];
  return values.filter((value) => {
    const place = left.indexOf(value);
    if (place >= 0) left.splice(place, 1);
    return place < 0;
  });
}

/**
 * The values that a reader doesn't need: what is shown in other words, as chats are. Short ones don't tell where they are
 * from.
 */
export async function findUnread({ whole }: Answer, read: Read): Promise<string[]> {
  const received = await read(toWire(whole));
  if (received === FAILED) return [];
  const values = valuesOf(plain(toWire(whole)));
  return [...without(values, valuesOf(received)), ...values.filter(({ length }) => length < 5)];
}

/**
 * Where the app makes too much of what the servers may leave out, or too little of what it can't do without. `unneeded`
 * are values that may get lost.
 */
export async function findFaults(
  { whole, needs = [], leans = {}, forms = {} }: Answer,
  read: Read,
  unneeded: string[] = [],
) {
  const readPlain = async (answer: unknown) => plain(await read(toWire(answer)));
  const findLost = async (answer: unknown, path: string, unread: string[]) => {
    const received = await readPlain(answer);
    const told = (leans[path] ?? []).reduce((rest, other) => change(rest, other, undefined), answer);
    if (received === FAILED) return [FAILED];
    return without(valuesOf(plain(toWire(told))), valuesOf(received)).filter((value) => !unread.includes(value));
  };
  /** A record in base64 may be handed on as it came: then others read it. */
  const isHandedOn = async (answer: unknown) => {
    const sent = toWire(answer);
    const changed = without(valuesOf(sent), valuesOf(toWire(whole)));
    return changed.length > 0 && without(changed, valuesOf(await read(sent))).length === 0;
  };
  const faults: string[] = [];
  const lostAnyway = [...unneeded];
  const tryChange = async (what: string, answer: unknown, path = "", unread = lostAnyway) => {
    const lost = await findLost(answer, path, unread);
    if (lost.length > 0) faults.push(`${what} is lost: ${lost.join(", ")}`);
    return lost;
  };
  lostAnyway.push(...(await tryChange("of the whole", whole)));
  for (const [path, others] of Object.entries(forms)) {
    for (const form of others) {
      const what = `with ${path} as ${JSON.stringify(toWire(form))}`;
      // Who doesn't need a value needn't keep another form of it.
      const unread = unneeded.length > 0 ? [...lostAnyway, ...valuesOf(plain(toWire(form)))] : lostAnyway;
      await tryChange(what, change(whole, path, form), form ? undefined : path, unread);
    }
  }
  for (const path of pathsOf(whole)) {
    const answer = change(whole, path, undefined);
    const received = await readPlain(answer);
    if (!needs.includes(path)) await tryChange(`without ${path}`, answer, path);
    else if (!(await isHandedOn(answer))) {
      const rest = dropRecordOf(whole, path, needs);
      const expected = rest === undefined ? FAILED : await readPlain(rest);
      if (!isDeepStrictEqual(received, expected)) faults.push(`without ${path} its record stays`);
    }
    const isSame = isDeepStrictEqual(await readPlain(change(whole, path, null)), received);
    if (!isSame) faults.push(`null as ${path} isn't nothing`);
  }
  return faults;
}

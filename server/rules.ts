import { anything, flag, id, number, optional, readInput, record, text } from "./input";

/** What the rules in force make of one request. */
interface Interference {
  /** Ends when the answer may go. */
  pause?: Promise<void>;
  cut: boolean;
  status?: number;
  headers: Record<string, string>;
  body?: unknown;
}

const shape = {
  path: text,
  times: optional(number),
  delay: optional(number),
  status: optional(number),
  headers: optional(record),
  body: optional(anything),
  cut: optional(flag),
};

type Rule = ReturnType<typeof readRule>;

function readRule(value: unknown) {
  const rule = readInput(shape, value);
  const headers: Record<string, string> = {};
  for (const [name, content] of Object.entries(rule.headers ?? {})) {
    if (id(content)) headers[name] = String(content);
  }
  return { ...rule, headers, left: rule.times ?? Number.POSITIVE_INFINITY };
}

/** Whether the path contains this part up to the end of a name or its version: `getCar` is in `getCarV2`, not in `getCars`. */
export function hasPart(path: string, part: string): boolean {
  const start = path.indexOf(part);
  const goesOn = /\w$/.test(part) && /^(?!V\d)\w/.test(path.slice(start + part.length));
  return start >= 0 && !goesOn;
}

/**
 * Rules that delay, replace or cut answers. Each counts the requests it fits since it was set; when several fit one
 * request, all of them act and a later one wins where they differ. What they hold back goes when they are dropped.
 */
export function createRules() {
  let rules: Rule[] = [];
  const held = new Set<() => void>();

  return {
    add(value: unknown) {
      rules.push(readRule(value));
    },
    clear() {
      rules = [];
      for (const letGo of held) letGo();
      held.clear();
    },
    apply(path: string): Interference {
      const result: Interference = { cut: false, headers: {} };
      let delay = 0;
      for (const rule of rules) {
        if (!hasPart(path, rule.path)) continue;
        rule.left -= 1;
        delay = rule.delay ?? delay;
        result.cut = rule.cut ?? result.cut;
        result.status = rule.status ?? result.status;
        result.body = rule.body === undefined ? result.body : rule.body;
        Object.assign(result.headers, rule.headers);
      }
      rules = rules.filter((rule) => rule.left > 0);
      if (delay > 0) {
        result.pause = new Promise((resolve) => {
          held.add(resolve);
          setTimeout(resolve, delay);
        });
      }
      return result;
    },
  };
}

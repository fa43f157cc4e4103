import { formatNumber, getPluralWord } from "./numbers";

const PLURALS = new Map([
  ["pYear", ["год", "года", "лет"]],
  ["pYearGenitivus", ["года", "лет", "лет"]],
  ["pMonth", ["месяц", "месяца", "месяцев"]],
  ["pMonthGenitivus", ["месяца", "месяцев", "месяцев"]],
]);

const isTree = (value: unknown): value is Record<string, unknown> => typeof value === "object" && value !== null;

function search(tree: Record<string, unknown>, key: string): unknown {
  let found: unknown;
  for (const [name, value] of Object.entries(tree)) {
    if (name === key) return value;
    found = isTree(value) ? search(value, key) : undefined;
    if (found) return found;
  }
  return found;
}

/**
 * A dotted path is walked from the top, leaving out the segments that are not there; a plain key is searched at every
 * depth.
 */
export function getKeyObject(source: unknown, path: string | number): unknown {
  if (!isTree(source)) return undefined;
  const key = String(path);
  if (!key.includes(".")) return search(source, key);
  return key
    .split(".")
    .reduce<unknown>((level, name) => (isTree(level) && Object.hasOwn(level, name) ? level[name] : level), source);
}

function fill(placeholder: string, data: object): string {
  const [path, word = "", plural] = placeholder.split("/");
  const value = getKeyObject(data, path);
  if (plural) {
    const forms = typeof value === "number" ? PLURALS.get(plural) : undefined;
    return forms ? getPluralWord(value, ...forms) : word;
  }
  if (typeof value === "number") return formatNumber(String(value));
  return !value || typeof value === "object" ? "" : String(value);
}

/**
 * Fills `${path}`, and `${path/word/pluralKey}` with the form of a noun that fits the number at the path. A text that
 * the data brings in is not searched for placeholders again.
 */
export function replaceStringPattern(template: string | null | undefined, data: object | null | undefined): string {
  if (!template) return "";
  if (!data || Object.keys(data).length === 0) return template;
  let filled = "";
  let rest = 0;
  try {
    for (;;) {
      const start = template.indexOf("${", rest);
      const end = start < 0 ? -1 : template.indexOf("}", start);
      if (end < 0) return filled + template.slice(rest);
      filled += template.slice(rest, start) + fill(template.slice(start + 2, end), data);
      rest = end + 1;
    }
  } catch {
    return "";
  }
}

type Text = string | null | undefined;

/** Which documents of a car were checked, for the app's own HTML renderer. */
export function htmlDocumentVerified(licence?: Text, passport?: Text, certificate?: Text): string {
  const sections = [
    ["Права проверены", licence],
    ["ПТС проверен", passport],
    ["СТС проверено", certificate],
  ].map(([heading, text]) =>
    text
      ? `<div class="marginTopNormal marginBottomMini"><row><h2>${heading}</h2><span>${text}</span></row></div>`
      : "",
  );
  const intro = "<span> Мы провели проверку следующих документов по данному автомобилю:</span>";
  return `<div class="paddingHor">${intro}${sections.join("")}</div>`;
}

/** A text with its hint below it as the smallest heading. */
export function markdownToolTip(text?: Text, hint?: Text): string | undefined {
  return hint ? `${text || ""} \n \n ###### ${hint}` : text || undefined;
}

import { readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";
import { create, type Font } from "fontkit";
import type { Node } from "../system/node";

const FOLDER = join(__dirname, "../../../src/assets/fonts");
export const FONTS = readdirSync(FOLDER).flatMap((file) =>
  file.endsWith(".ttf") ? [{ family: file.slice(0, -".ttf".length), file: join(FOLDER, file) }] : [],
);
/** Stands in for the font of the system, too. */
const USUAL = "DORoraZura-Regular";
const USUAL_SIZE = 14;

const opened = new Map<string, Font>();
function fontOf(family: unknown): Font {
  const known = opened.get(String(family));
  if (known) return known;
  const { file } = FONTS.find((font) => font.family === family) ?? FONTS.find((font) => font.family === USUAL) ?? {};
  const font = file ? create(readFileSync(file)) : undefined;
  if (!font || !("layout" in font)) throw new Error(`${USUAL} is missing in ${FOLDER}`);
  opened.set(String(family), font);
  return font;
}

export interface TextStyle {
  family: string;
  size: number;
  lineHeight: number;
  spacing: number;
  color: unknown;
  decoration: unknown;
}

/** How a piece of text looks: what its own views don't say, those around them do. */
function styleOf(props: Node["props"]): TextStyle {
  const family = typeof props.fontFamily === "string" ? props.fontFamily : USUAL;
  const size = typeof props.fontSize === "number" ? props.fontSize : USUAL_SIZE;
  const { ascent, descent, lineGap, unitsPerEm } = fontOf(family);
  return {
    family,
    size,
    lineHeight:
      typeof props.lineHeight === "number" ? props.lineHeight : ((ascent - descent + lineGap) / unitsPerEm) * size,
    spacing: typeof props.letterSpacing === "number" ? props.letterSpacing : 0,
    color: props.color,
    decoration: props.textDecorationLine,
  };
}
export const fieldStyle = (field: Node) => styleOf(field.props);

const INHERITED = [
  "fontFamily",
  "fontSize",
  "lineHeight",
  "letterSpacing",
  "color",
  "textDecorationLine",
  "textTransform",
];

interface Run {
  text: string;
  style: TextStyle;
}
function* runs({ view, props, children }: Node, around: Node["props"] = {}): Generator<Run> {
  if (view === "RCTRawText") {
    const text = String(props.text ?? "");
    yield { text: around.textTransform === "uppercase" ? text.toUpperCase() : text, style: styleOf(around) };
  }
  const own = INHERITED.flatMap((name) => (props[name] == null ? [] : [[name, props[name]]]));
  for (const child of children) yield* runs(child, { ...around, ...Object.fromEntries(own) });
}

/** The app's fonts have no emoji; those of the systems are a little wider than high. */
const EMOJI = /\p{Emoji_Presentation}/gu;
const EMOJI_WIDTH = 1.2;

const widths = new Map<string, number>();
function widthOf(text: string, { family, size, spacing }: TextStyle): number {
  const key = `${family} ${text}`;
  let width = widths.get(key);
  if (width === undefined) {
    const font = fontOf(family);
    const letters = font.layout(text.replace(EMOJI, "")).advanceWidth / font.unitsPerEm;
    width = letters + EMOJI_WIDTH * (text.match(EMOJI)?.length ?? 0);
    widths.set(key, width);
  }
  return width * size + spacing * text.length;
}

export interface Line {
  runs: Run[];
  width: number;
  height: number;
  endsParagraph?: boolean;
}
export interface Lines {
  lines: Line[];
  width: number;
  height: number;
  /** There was more text than lines. */
  isCut: boolean;
}

/** A width that comes back from the layout may be rounded. */
const ROUNDING = 0.6;

/** Fills the last line up to a sign that there is more: phones cut between letters, not between words. */
function endEarly(rest: Line[], room: number): Line {
  const end = rest.findIndex(({ endsParagraph }) => endsParagraph);
  const all = rest.slice(0, end < 0 ? undefined : end + 1).flatMap((line) => line.runs);
  const style = all[0]?.style;
  if (!style) return rest[0];
  const kept: Run[] = [];
  let left = room - widthOf(ELLIPSIS, style);
  for (const run of all) {
    const width = widthOf(run.text, run.style);
    if (width > left) {
      let { text } = run;
      while (text && widthOf(text, run.style) > left) text = text.slice(0, -1);
      kept.push({ text, style: run.style });
      break;
    }
    kept.push(run);
    left -= width;
  }
  kept.push({ text: ELLIPSIS, style: kept.at(-1)?.style ?? style });
  return { ...rest[0], runs: kept, width: room };
}
const ELLIPSIS = "…";

/** Breaks a text into lines that fit. */
function wrap(node: Node, room: number): Line[] {
  const lines: Line[] = [];
  let line: Line | undefined;
  let x = 0;
  const begin = (): Line => {
    x = 0;
    line = { runs: [], width: 0, height: 0 };
    lines.push(line);
    return line;
  };
  for (const { text, style } of runs(node)) {
    for (const part of text.split(/(\n|[ ]+)/)) {
      if (part === "") continue;
      let current = line ?? begin();
      current.height = Math.max(current.height, style.lineHeight);
      if (part === "\n") {
        current.endsParagraph = true;
        begin().height = style.lineHeight;
        continue;
      }
      const width = widthOf(part, style);
      const isSpace = part.trim() === "";
      if (x > 0 && !isSpace && x + width > room + ROUNDING) {
        current = begin();
        current.height = style.lineHeight;
      }
      current.runs.push({ text: part, style });
      x += width;
      if (!isSpace) current.width = x;
    }
  }
  // A blank counts where no line is broken behind it.
  if (line) line.width = x;
  return lines;
}

const isWord = ({ text }: Run) => text.trim() !== "";
const widthOfAll = (parts: Run[]) => parts.reduce((sum, { text, style }) => sum + widthOf(text, style), 0);

/** iOS gives a word that would stand alone in the last line another one to stand with. */
function pushOut(lines: Line[]): void {
  for (const [index, line] of lines.entries()) {
    const before = lines[index - 1];
    const isLast = line.endsParagraph || index === lines.length - 1;
    if (!isLast || !before || before.endsParagraph || line.runs.filter(isWord).length !== 1) continue;
    if (before.runs.filter(isWord).length < 3) continue;
    const moved = before.runs.splice(before.runs.findLastIndex(isWord));
    line.runs.unshift(...moved);
    line.width = widthOfAll(line.runs);
    before.width = widthOfAll(before.runs.slice(0, before.runs.findLastIndex(isWord) + 1));
  }
}

/** Android makes lines of about the same length, if asked: as narrow as they can be without getting more. */
function balance(node: Node, room: number): Line[] {
  const widest = wrap(node, room);
  let [least, most] = [0, room];
  while (most - least > 1) {
    const middle = (least + most) / 2;
    const lines = wrap(node, middle);
    if (lines.length > widest.length || lines.some(({ width }) => width > middle + ROUNDING)) least = middle;
    else most = middle;
  }
  return most < room ? wrap(node, most) : widest;
}

/** The lines that a text takes. */
export function breakText(node: Node, room: number): Lines {
  const { textBreakStrategy, lineBreakStrategyIOS, numberOfLines } = node.props;
  const isBalanced = textBreakStrategy === "balanced" && Number.isFinite(room) && !numberOfLines;
  const lines = isBalanced ? balance(node, room) : wrap(node, room);
  if (lineBreakStrategyIOS === "standard") pushOut(lines);
  const most = Number(numberOfLines) || Infinity;
  const shown = lines.slice(0, most);
  const isCut = lines.length > most || shown.some(({ width }) => width > room + ROUNDING);
  // The last line is filled up to a sign that there is more.
  const isFilled = isCut && most < Infinity && room < Infinity;
  return {
    lines: isCut && most < Infinity ? [...shown.slice(0, -1), endEarly(lines.slice(shown.length - 1), room)] : shown,
    isCut,
    width: isFilled ? room : Math.min(Math.max(0, ...shown.map(({ width }) => width)), room),
    height: shown.reduce((sum, { height }) => sum + height, 0),
  };
}

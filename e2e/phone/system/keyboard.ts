import { host, isIos } from "./host";
import { isField, isKeyboardBar, isScroll, type Node } from "./node";
import {
  addCommands,
  around,
  coveredByKeyboard,
  current,
  hiddenEnd,
  onDrawn,
  scrollTo,
  setKeys,
  tell,
  views,
} from "./screen";
import { tellAll } from "./toolkit";

/** Without the bar of the system that it also covers. */
const KEYS = isIos ? 260 : 280;
const DURATION = 250;
/** What iOS leaves below a field of one line: 15 below its caret. */
const GAP = isIos ? 5 : 0;

let focused: Node | undefined;

/** Tells of the keyboard as the systems do: Android leaves its own bar out of the height. */
function tellOfKeyboard(isShown: boolean): void {
  const { width, height, bottom } = host.screen;
  const covered = coveredByKeyboard();
  if (!isIos) {
    const endCoordinates = { screenX: 0, screenY: height - covered, width, height: Math.max(0, covered - bottom) };
    tellAll(isShown ? "keyboardDidShow" : "keyboardDidHide", { duration: 0, easing: "keyboard", endCoordinates });
    return;
  }
  const place = (room: number) => ({ screenX: 0, screenY: height - room, width, height: room || KEYS + bottom });
  const [from, to] = [place(isShown ? 0 : KEYS + bottom), place(covered)];
  const detail = {
    startCoordinates: from,
    endCoordinates: to,
    duration: DURATION,
    easing: "keyboard",
    isEventFromThisApp: true,
  };
  const change = isShown ? "Show" : "Hide";
  const report = (time: string) => {
    for (const event of ["ChangeFrame", change]) tellAll(`keyboard${time}${event}`, detail);
  };
  report("Will");
  setTimeout(report, DURATION, "Did");
}

/** The field of each bar: when a bar is first drawn, it takes the first one that asks for it, and no other. */
const barFields = new Map<number, number | undefined>();

function setFocus(field: Node | undefined): void {
  focused = field;
  const hasBar = field && [...barFields.values()].includes(field.tag);
  setKeys({
    height: field ? KEYS + host.screen.bottom : 0,
    barId: hasBar ? field.props.inputAccessoryViewID : undefined,
  });
}

export function focus(field: Node): void {
  const before = focused;
  const isNew = before?.tag !== field.tag;
  const wasShown = coveredByKeyboard() > 0;
  if (field.props.editable === false || (!isNew && wasShown)) return;
  setFocus(field);
  if (before && isNew) tell(before, "topBlur", { target: before.tag });
  if (isNew) tell(field, "topFocus", { target: field.tag });
  // iOS does it as the keyboard begins to move, before the app can make room for it.
  if (isIos) keepInSight();
  // iOS tells of it for each field.
  if (!wasShown || isIos) tellOfKeyboard(true);
  if (!isIos) keepInSight();
}

/** The user puts the keyboard away. On Android the field keeps the focus. */
export function hideKeyboard(): void {
  if (isIos) blur();
  else {
    setKeys({ height: 0 });
    tellOfKeyboard(false);
  }
}

/** Both systems scroll the field with the focus out from under the keyboard, as far as the views around it can. */
function keepInSight(): void {
  const field = focused && current(focused);
  if (!field) return;
  for (const view of around(field)) {
    const place = current(view)?.place;
    if (!isScroll(view) || view.props.horizontal || !place || !field.place) continue;
    const end = place.y + place.height - hiddenEnd(view);
    // Of a field that is higher than what is left, the beginning counts.
    const below = Math.min(field.place.y + field.place.height + GAP - end, field.place.y - place.y);
    const { x, y } = view.scroll ?? { x: 0, y: 0 };
    if (below > 0 && (!isIos || view.props.automaticallyAdjustKeyboardInsets)) scrollTo(view, { x, y: y + below });
  }
}

export function blur(): void {
  const before = focused;
  setFocus(undefined);
  if (!before) return;
  tell(before, "topEndEditing", { target: before.tag, text: written(before).text });
  tell(before, "topBlur", { target: before.tag });
  tellOfKeyboard(false);
}

/** What stands in a field, and how often the user has changed it. */
interface Written {
  text: string;
  caret: number;
  eventCount: number;
}
const writings = new Map<number, Written>();

function written(field: Node): Written {
  const text = String(current(field)?.props.text ?? "");
  return writings.get(field.tag) ?? { text, caret: text.length, eventCount: 0 };
}

const tellOfCaret = (field: Node, caret: number) =>
  tell(field, "topSelectionChange", { target: field.tag, selection: { start: caret, end: caret } });

/** Both systems tell of the new text and then of the caret, before the app has answered to either. */
function write(field: Node, text: string, caret: number): void {
  const eventCount = written(field).eventCount + 1;
  writings.set(field.tag, { text, caret, eventCount });
  tell(field, "topChange", { target: field.tag, text, eventCount, selection: { start: caret, end: caret } });
  tellOfCaret(field, caret);
}

addCommands({
  focus: (node) => focus(node),
  blur: (node) => {
    if (focused?.tag === node.tag) blur();
  },
  setTextAndSelection(field, eventCount: number, text: string | null, start: number) {
    const before = written(field);
    // The user has typed on.
    if (eventCount < before.eventCount) return;
    let { caret } = before;
    const length = text?.length ?? before.text.length;
    // iOS keeps the caret's distance from the end, Android its share of the text.
    if (length !== before.text.length)
      caret = isIos ? length - before.text.length + caret : Math.floor((caret * length) / before.text.length);
    if (start >= 0) caret = Math.min(start, length);
    writings.set(field.tag, { text: text ?? before.text, caret, eventCount: before.eventCount });
    if (!isIos && caret !== before.caret && focused?.tag === field.tag) setTimeout(tellOfCaret, 0, field, caret);
  },
});

/** Types this text into the field that has the focus, in place of what stands there. */
export function type(text: string): boolean {
  // The app may give the focus away by that.
  const field = focused;
  if (field) write(field, text, text.length);
  return field !== undefined;
}

export function putCaret(caret: number): void {
  if (!focused) return;
  writings.set(focused.tag, { ...written(focused), caret });
  tellOfCaret(focused, caret);
}

/** Types one key where the caret is. */
export function pressKey(key: string): void {
  if (!focused) return;
  const { text, caret } = written(focused);
  tell(focused, "topKeyPress", { target: focused.tag, key });
  write(focused, text.slice(0, caret) + key + text.slice(caret), caret + key.length);
}

const met = new Set<number>();
onDrawn(() => {
  if (focused && !current(focused)) blur();
  if (!isIos) keepInSight();
  const drawn = [...views()];
  const fields = drawn.filter(isField);
  for (const { tag, props } of drawn.filter(isKeyboardBar)) {
    if (!barFields.has(tag))
      barFields.set(tag, fields.find((field) => field.props.inputAccessoryViewID === props.nativeID)?.tag);
  }
  for (const view of drawn) {
    if (!isField(view) || met.has(view.tag)) continue;
    met.add(view.tag);
    if (view.props.autoFocus) focus(view);
  }
});

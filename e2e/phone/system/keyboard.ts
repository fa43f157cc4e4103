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
  tell(before, "topEndEditing", { target: before.tag, text: typed.get(before.tag) ?? "" });
  tell(before, "topBlur", { target: before.tag });
  tellOfKeyboard(false);
}

addCommands({
  focus: (node) => focus(node),
  blur: (node) => {
    if (focused?.tag === node.tag) blur();
  },
});

const typed = new Map<number, string>();

/** Types this text into the field that has the focus. */
export function type(text: string): boolean {
  if (!focused) return false;
  typed.set(focused.tag, text);
  const eventCount = Number(current(focused)?.props.mostRecentEventCount ?? 0) + 1;
  tell(focused, "topChange", { target: focused.tag, text, eventCount });
  return true;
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

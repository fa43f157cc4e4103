import { hit, layersFromTop, middle, type Point } from "./hit";
import { host, isIos } from "./host";
import { focus } from "./keyboard";
import { isField, isLayer, isScroll, isTurned, type Node, textOf } from "./node";
import {
  around,
  current,
  hiddenEnd,
  keepsTouch,
  keyboardHeight,
  named,
  originOf,
  screen,
  scrollTo,
  tell,
  touchedView,
  views,
} from "./screen";

/** What lies on top at this point. */
export function at(point: Point): Node | "a bar of the system" | "the keyboard" | undefined {
  const { height, top, bottom } = host.screen;
  if (point.y < top || point.y >= height - bottom) return "a bar of the system";
  if (point.y >= height - keyboardHeight()) return "the keyboard";
  return hit(layersFromTop(screen()), point, isIos);
}

/** Scrolls as one does who looks for something: until it stands in the middle. */
function bringIntoSight(node: Node): void {
  for (const view of around(node)) {
    // What lies over the whole app doesn't move with the view that opened it.
    if (isLayer(view)) return;
    if (!isScroll(view)) continue;
    const [target, whole] = [current(node)?.place, current(view)?.place];
    if (!target || !whole) return;
    const room = { ...whole, height: whole.height - hiddenEnd(view) };
    const [is, wanted] = [middle(target), middle(room)];
    const isSeen = is.x > room.x && is.x < room.x + room.width && is.y > room.y && is.y < room.y + room.height;
    const { x, y } = view.scroll ?? { x: 0, y: 0 };
    const down = isTurned(view) ? -1 : 1;
    if (!isSeen) scrollTo(view, { x: x + is.x - wanted.x, y: y + (is.y - wanted.y) * down });
  }
}

const isDisabled = ({ props }: Node) =>
  Boolean((props.accessibilityState as { disabled?: boolean } | undefined)?.disabled);
export const isOff = (view: Node) => [view, ...around(view)].some(isDisabled);

const nameOf = (what: ReturnType<typeof at>) =>
  typeof what === "object" ? `${what.view} "${what.props.accessibilityLabel ?? textOf(what)}"` : (what ?? "nothing");

/** Where the last touch was. */
let last: Point = { x: 0, y: 0 };
/** The same finger draws on from there. */
export const drawOn = (way: Point) => draw(last, way);

/**
 * A finger that comes down on the view of this text or name, and leaves it. It gets there only if nothing lies over the
 * view, and nobody touches a button that is off: then this says why it can't.
 */
export function touch(name: string): true | string {
  let reason = "it isn't there";
  const found = [...named(name)];
  // A text may speak of a button that is off.
  const exact = found.filter((view) => view.props.accessibilityLabel === name || textOf(view) === name);
  for (const view of exact.length > 0 ? exact : found) {
    const result = touchView(view);
    if (result === true) return true;
    reason = result;
  }
  return reason;
}

/** A reader's double tap gets to whatever lies over the middle of the view. */
export function touchView(view: Node, isOfReader = false): true | string {
  if (isOff(view)) return "it is off";
  bringIntoSight(view);
  const place = current(view)?.place;
  if (!place) return "it isn't there";
  const point = middle(place);
  const target = at(point);
  const isHit = typeof target === "object" && [target, ...around(target)].some(({ tag }) => tag === view.tag);
  if (typeof target !== "object" || !(isHit || isOfReader)) return `there lies ${nameOf(target)}`;
  last = point;
  return press(target, point) || "it is taken for the second press of a double one";
}

/** Tells whether the touch got to what lies there. */
function press(target: Node, { x, y }: Point): boolean {
  const ofSystem = [target, ...around(target)].find(({ props }) => props.onSystemPress);
  if (ofSystem) {
    (ofSystem.props.onSystemPress as () => void)();
    return true;
  }
  const { x: left = 0, y: top = 0 } = target.place ?? {};
  const from = originOf(target);
  const place = { pageX: x - from.x, pageY: y - from.y, locationX: x - left, locationY: y - top };
  const finger = { identifier: 0, target: target.tag, timestamp: Date.now(), ...place };
  const fingers = [finger];
  // The view of a video tells of touches itself, too, and takes its own corner for that of the screen.
  if (!isIos && /Video/.test(target.view)) fingers.push({ ...finger, pageX: place.locationX, pageY: place.locationY });
  const report = (event: string) => {
    for (const each of fingers)
      tell(target, `topTouch${event}`, { ...each, touches: event === "End" ? [] : [each], changedTouches: [each] });
  };
  report("Start");
  const isTaken = touchedView()?.props.testID === "pressGuard";
  report("Move");
  report("End");
  if (isField(target) && !isTaken) focus(target);
  return !isTaken;
}

/**
 * Two fingers draw larger what lies in the middle of the screen. Of those that move sideways, Android gives the touch to
 * a row around it before the app has drawn anything in answer to the second one. Tells whether the app could keep it.
 */
export function pinch(): boolean {
  const center = { x: host.screen.width / 2, y: host.screen.height / 2 };
  const target = at(center);
  if (typeof target !== "object") throw new Error("Nothing there can be touched");
  const fingers = [-20, 20].map((distance, identifier) => {
    const pageX = center.x + distance;
    return { identifier, target: target.tag, timestamp: Date.now(), pageX, pageY: center.y };
  });
  const report = (event: string, touches: typeof fingers, changedTouches: typeof fingers) =>
    tell(target, `topTouch${event}`, { ...changedTouches[0], touches, changedTouches });
  const [first, second] = fingers;
  report("Start", [first], [first]);
  report("Start", fingers, [second]);
  const isKept = isIos || keepsTouch();
  if (isKept) report("Move", fingers, fingers);
  report(isKept ? "End" : "Cancel", [], fingers);
  return isKept;
}

const STEPS = 4;

/** Whether the app keeps the touch from what scrolls there. On iOS nothing does inside of a view that has the touch. */
function isKept(scroll: Node): boolean {
  if (!isIos) return keepsTouch();
  return around(scroll).some(({ tag, props }) => tag === touchedView()?.tag && props.display !== "contents");
}

/**
 * A finger comes down there, goes this way and leaves. What scrolls around it takes such a touch unless the app keeps it:
 * on Android also when the finger strays but a little.
 */
export function draw(start: Point, way: Point): void {
  const target = at(start);
  if (typeof target !== "object") throw new Error(`There lies ${nameOf(target)}`);
  const from = originOf(target);
  const { x: left = 0, y: top = 0 } = target.place ?? {};
  const report = (event: string, step: number) => {
    const [x, y] = [start.x + (way.x * step) / STEPS, start.y + (way.y * step) / STEPS];
    const place = { pageX: x - from.x, pageY: y - from.y, locationX: x - left, locationY: y - top };
    const finger = { identifier: 0, target: target.tag, timestamp: Date.now(), ...place };
    const touches = /End|Cancel/.test(event) ? [] : [finger];
    tell(target, `topTouch${event}`, { ...finger, touches, changedTouches: [finger] });
  };
  report("Start", 0);
  const parents = [target, ...around(target)];
  const layer = parents.findIndex(isLayer);
  const scroll = parents
    .slice(0, layer < 0 ? undefined : layer)
    .find((view) => isScroll(view) && view.props.scrollEnabled !== false && !view.props.horizontal);
  if (scroll && Math.abs(way.y) > (isIos ? Math.abs(way.x) : 0) && !isKept(scroll)) {
    report("Cancel", 0);
    const { x, y } = scroll.scroll ?? { x: 0, y: 0 };
    scrollTo(scroll, { x, y: isTurned(scroll) ? y + way.y : y - way.y });
    return;
  }
  for (let step = 1; step <= STEPS && (way.x || way.y); step += 1) report("Move", step);
  report("End", STEPS);
}

/** Gives the last field of the screen the focus, if there is one. */
export function touchLastField(): boolean {
  const field = [...views()].filter((view) => isField(view) && view.props.editable !== false).at(-1);
  if (!field) return false;
  bringIntoSight(field);
  const place = current(field)?.place;
  if (!place || at(middle(place)) !== current(field)) return false;
  focus(field);
  return true;
}

/** Scrolls all that scrolls upwards to its end. Tells whether anything moved. */
export function scrollToEnds(): boolean {
  const lists = [...views()].filter(
    (view) => isScroll(view) && !view.props.horizontal && !/Horizontal/.test(view.view),
  );
  return lists.map((view) => scrollTo(view, { x: view.scroll?.x ?? 0, y: Number.MAX_SAFE_INTEGER })).some(Boolean);
}

/** Swipes what lies there in pages to the next one. */
export function turnPages(): void {
  for (const view of [...views()].filter(({ props }) => props.pagingEnabled)) {
    const { x, y } = view.scroll ?? { x: 0, y: 0 };
    scrollTo(view, { x: x + (view.box?.width ?? 0), y });
  }
}

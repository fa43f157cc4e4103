import { isIos } from "./host";
import { isField, isGone, isKeyboardBar, isLayer, isSwitch, isText, type Node, painted, textOf } from "./node";
import { screen, tell } from "./screen";
import { isOff, touchView } from "./touch";

// What VoiceOver and TalkBack find on the screen, as the native sources of React Native hand it to them.

interface Heard {
  accessibilityLabel?: string;
  accessibilityHint?: string;
  accessibilityRole?: string;
  accessibilityState?: { checked?: boolean | "mixed" };
  accessibilityValue?: { text?: string };
  placeholder?: string;
}
const heard = ({ props }: Node) => props as Heard;

const isUnheard = (node: Node) =>
  isLayer(node) ||
  isGone(node) ||
  node.props.opacity === 0 ||
  node.props[isIos ? "accessibilityElementsHidden" : "importantForAccessibility"] === (isIos || "no-hide-descendants");

/** The reader goes down the screen. Android takes the layout for it, whichever way views are turned. */
function inOrder(...nodes: [Node, Node]): number {
  const [one, other] = nodes.map(({ box, place }) => (isIos ? place : box));
  if (!one || !other) return 0;
  if (one.y + one.height <= other.y) return -1;
  if (one.y >= other.y + other.height) return 1;
  return one.x - other.x || one.y - other.y;
}

function childrenOf(node: Node): Node[] {
  const children = painted(node).filter((child) => !isUnheard(child));
  // Of a stack, only the screen in front.
  return node.view.startsWith("RNSScreenStack") ? children.slice(-1) : children.toSorted(inOrder);
}

const isControl = (node: Node) => Boolean(node.props.accessible) || isField(node) || isSwitch(node);

/** Where the reader stops. On iPhones nothing inside of such a view can be reached; on Android what is pressed can. */
function stopsIn(node: Node): Node[] {
  if (isText(node)) return [node];
  if (!isControl(node)) return childrenOf(node).flatMap(stopsIn);
  return [node, ...(isIos ? [] : childrenOf(node).flatMap(stopsIn).filter(isControl))];
}

const layersIn = (nodes: Node[]): Node[] =>
  nodes
    .filter((node) => !isGone(node))
    .flatMap((node) => [...(isLayer(node) ? [node] : []), ...layersIn(node.children)]);

/** All in the order in which they are read, but only of what lies in front. */
function stops(): Node[] {
  const isModal = (layer: Node) => !isKeyboardBar(layer) && layer.props.accessibilityContainerViewIsModal !== false;
  const front = layersIn(screen()).findLast(isModal);
  return (front ? [front] : screen()).flatMap(stopsIn);
}

function nameOf(node: Node): string {
  const { accessibilityLabel, placeholder = "" } = heard(node);
  if (accessibilityLabel) return accessibilityLabel;
  if (isText(node)) return textOf(node);
  if (isField(node)) return placeholder;
  const parts = childrenOf(node).filter((child) => isIos || !isControl(child));
  return parts.map(nameOf).filter(Boolean).join(", ");
}

/** What is checked Android says itself. iPhones have React Native's words for it, which are English. */
const checkedWords = (state: boolean | "mixed", role: unknown) =>
  isIos ? `${state ? "" : "un"}checked` : `${state ? "" : "не "}${role === "radio" ? "выбрано" : "отмечено"}`;

/** What is read there: the name, the state and the hint. */
function wordsOf(stop: Node): string {
  const {
    accessibilityHint,
    accessibilityRole,
    accessibilityState: { checked } = {},
    accessibilityValue,
  } = heard(stop);
  const state = checked === undefined ? accessibilityValue?.text : checkedWords(checked, accessibilityRole);
  return [nameOf(stop), state, accessibilityHint].filter(Boolean).join(", ");
}
export const reads = (): string[] => stops().map(wordsOf);

const find = (words: string | RegExp) =>
  stops().find(
    (stop) => isControl(stop) && (typeof words === "string" ? words === wordsOf(stop) : words.test(wordsOf(stop))),
  );

/** A double tap while this control is read. Android clicks what can be clicked; all else gets a touch in its middle. */
export function press(words: string | RegExp): true | string {
  const control = find(words);
  if (!control) return `only this is read: ${reads().join("; ")}`;
  if (isOff(control)) return "it is off";
  if (isSwitch(control)) tell(control, "topChange", { value: !(control.props.value ?? control.props.on) });
  else if (!isIos && control.props.focusable) tell(control, "topClick");
  else return touchView(control, true);
  return true;
}

/** A swipe up while this slider is read. */
export function increase(words: string | RegExp): void {
  const slider = find(words);
  if (slider?.props.accessibilityActions) tell(slider, "topAccessibilityAction", { actionName: "increment" });
}

import type { KeyboardEvent as ReactKeyboardEvent, Ref } from "react";
import type { Text, View } from "react-native";
import type { TouchRole } from "./accessibility";
import { setRef } from "./setRef";
import type { Off } from "./types";

/** What already reacts to the space bar when it has the focus. */
const CONTROLS = "a, button, input, textarea, select, [role=button], [contenteditable]";

/**
 * React Native Web renders a <button> for this role, and browsers send no events to a button inside another one. So the
 * attribute is set on a plain element, which gets its focus and keys from React Native Web all the same.
 */
const asButton = (ref?: Ref<View>) => (view: View | null) => {
  const node: unknown = view;
  if (node instanceof HTMLElement) node.setAttribute("role", "button");
  return setRef(ref, view);
};

export const touchRole = ({ ref, role, accessibilityRole }: TouchRole) => ({
  ref: role || accessibilityRole ? ref : asButton(ref),
});

/**
 * React Native Web lets the space bar press buttons only, but users expect it to work for checkboxes and options too.
 */
function pressBySpace(view: View | null) {
  const node: unknown = view;
  if (!(node instanceof HTMLElement)) return;
  const press = (event: KeyboardEvent) => {
    if (event.key !== " " || event.target !== node) return;
    event.preventDefault();
    if (!event.repeat) node.click();
  };
  node.addEventListener("keydown", press);
  return () => node.removeEventListener("keydown", press);
}

export const checkboxRole = (checked: boolean | "mixed", role: "checkbox" | "radio" = "checkbox") => ({
  role,
  "aria-checked": checked,
  ref: pressBySpace,
});

export const groupRole = (name?: string) => ({ role: "radiogroup" as const, "aria-label": name });
export const optionName = (_group: string | undefined, _option: string): string | undefined => undefined;

export const faultProps = (id: string, _text: string) => ({ "aria-describedby": id });

export function moveFocus(view: View | Text | Element | null): void {
  const node: unknown = view;
  if (!(node instanceof HTMLElement)) return;
  // What is no control can't have the focus before, and nobody looks for a ring around it.
  if (node.tabIndex < 0) {
    node.tabIndex = -1;
    node.style.outline = "none";
  }
  node.focus({ preventScroll: true });
}

export const headingRole = (level: number) => ({ role: "heading" as const, "aria-level": level });

/** With an `href`, React Native Web renders an anchor. The press handler has to prevent its default action. */
export const linkRole = (address: string) => ({ href: address });

/** A key that `onKey` returns true for is handled: it does nothing else. */
const handleKey = (onKey: (key: string) => boolean) => (event: ReactKeyboardEvent) => {
  if (event.altKey || event.ctrlKey || event.metaKey || !onKey(event.key)) return;
  event.preventDefault();
  event.stopPropagation();
};
export const keyProps = (onKey: (key: string) => boolean) => ({ onKeyDown: handleKey(onKey) });
export const keyCaptureProps = (onKey: (key: string) => boolean) => ({ onKeyDownCapture: handleKey(onKey) });

/**
 * For a control that is dragged. React Native Web ends a drag when a view around the control loses the focus, and the
 * press of a mouse moves the focus to the control itself. So the view gives it up before the drag begins.
 */
export const dragProps = {
  onPointerDown({ currentTarget }: { currentTarget: unknown }) {
    const { activeElement } = document;
    const isAround = currentTarget instanceof Node && currentTarget !== activeElement;
    if (isAround && activeElement instanceof HTMLElement && activeElement.contains(currentTarget)) activeElement.blur();
  },
};

export function listenForKeys(view: View | null, onKey: (key: string) => boolean): Off {
  const node: unknown = view;
  if (node instanceof HTMLElement && !node.contains(document.activeElement)) {
    node.tabIndex = -1;
    node.style.outline = "none";
    node.focus({ preventScroll: true });
  }
  const listen = (event: KeyboardEvent) => {
    const { key, target, defaultPrevented, isComposing, altKey, ctrlKey, metaKey } = event;
    if (defaultPrevented || isComposing || altKey || ctrlKey || metaKey) return;
    if (key === " " && target instanceof Element && target.closest(CONTROLS)) return;
    if (onKey(key)) event.preventDefault();
  };
  document.addEventListener("keydown", listen);
  return () => document.removeEventListener("keydown", listen);
}

/** In a browser the press bubbles up from the text field. */
export const isTextField = (target: unknown): boolean =>
  target instanceof Element && target.closest("input, textarea, select, [contenteditable]") !== null;

export const focusedField = (): unknown => (isTextField(document.activeElement) ? document.activeElement : undefined);

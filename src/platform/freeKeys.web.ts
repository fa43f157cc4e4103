import type { View } from "react-native";
import type { Off } from "./types";

/** What a focused control does by itself with the space bar. */
const CONTROLS = "a, button, input, textarea, select, [role=button], [contenteditable]";

/** Gives the keyboard to a view that covers the page, and tells of the keys that nothing else takes. */
export function freeKeys(view: View | null, onKey: (key: string) => boolean): Off {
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

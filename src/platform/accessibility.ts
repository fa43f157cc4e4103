import type { Ref } from "react";
import {
  AccessibilityInfo,
  type AccessibilityProps,
  type AccessibilityRole,
  type Role,
  type Text,
  TextInput,
  type View,
} from "react-native";
import type { Off } from "./types";

// Props and listeners that make views usable with a screen reader or a keyboard. Phones have no keys to listen to.

export interface TouchRole extends Pick<AccessibilityProps, "aria-checked" | "aria-expanded"> {
  ref?: Ref<View>;
  role?: Extract<Role, AccessibilityRole>;
  accessibilityRole?: AccessibilityRole;
}

function stateText({ role, "aria-checked": checked, "aria-expanded": isExpanded }: TouchRole): string | undefined {
  if (checked === "mixed") return "отмечено частично";
  if (checked !== undefined) return `${checked ? "" : "не "}${role === "radio" ? "выбрано" : "отмечено"}`;
  return isExpanded === undefined ? undefined : isExpanded ? "развернуто" : "свернуто";
}

/** Makes a touchable a button, unless it says what else it is. Some touchables hand on only the older of the two names. */
export function touchRole(touch: TouchRole) {
  const { ref, role, accessibilityRole = "button" } = touch;
  const text = process.env.EXPO_OS === "ios" && role !== "switch" && stateText(touch);
  if (!text) return { ref, accessibilityRole: role ?? accessibilityRole };
  // React Native tells these roles and states to iPhones in English.
  const untold = { role: undefined, "aria-checked": undefined, "aria-expanded": undefined };
  return { ref, accessibilityRole: "button" as const, "aria-valuetext": text, ...untold };
}

/** Makes a touchable a checkbox, or one of several options. */
export const checkboxRole = (checked: boolean | "mixed", role: "checkbox" | "radio" = "checkbox") => ({
  role,
  "aria-checked": checked,
});

/** Names a group of options in browsers. Phones read an option without its group, so there each has both names. */
export const groupRole = (_name?: string) => ({});
export const optionName = (group: string | undefined, option: string): string | undefined =>
  group && `${group}: ${option}`;

/** Ties a fault to the control that has it. In browsers the text with this id stands for it. */
export const faultProps = (_id: string, text: string): { accessibilityHint?: string } => ({ accessibilityHint: text });

/** Leads keyboard and screen reader to a view. */
export function moveFocus(view: View | Text | null): void {
  if (view) AccessibilityInfo.sendAccessibilityEvent(view, "focus");
}

/** Makes a text a heading. Only browsers know levels; 1 is the title of the screen. */
export const headingRole = (_level: number) => ({ role: "heading" as const });

/** Makes a pressable text a link. */
export const linkRole = (_address: string) => ({ role: "link" as const });

/** Calls `onKey` for the keys pressed while the view, or one inside it, has the focus. */
export const keyProps = (_onKey: (key: string) => boolean) => ({});

/** The same before anything inside the view gets the key. */
export const keyCaptureProps = keyProps;

/** Keeps the focus from ending a drag of the control. */
export const dragProps = {};

/** Moves the focus into the view and calls `onKey` for every key that no other control uses. */
export const listenForKeys =
  (_view: View | null, _onKey: (key: string) => boolean): Off =>
  () => {};

/**
 * Whether a press that reached an outer view was meant for a text field. Text fields of phones don't pass presses on.
 */
export const isTextField = (_target: unknown): boolean => false;

/** The text field in which the user types, if there is one. */
export const focusedField = (): unknown => TextInput.State.currentlyFocusedInput() ?? undefined;

import { createContext, useContext } from "react";
import { Keyboard } from "react-native";
import type { TextInputHandle } from "@/library/UI/TextInput";
import { FIELD_NAMES, type FieldName } from "./fields";

/** The text fields of a step. The keyboard leads from one to the other. */
export class FieldOrder {
  private readonly fields = new Map<FieldName, TextInputHandle>();
  private focused = FIELD_NAMES[0];

  /** `id`: of the bar above the keyboard, on systems that have one. */
  constructor(readonly id: string) {}

  attach(name: FieldName, field: TextInputHandle): () => void {
    this.fields.set(name, field);
    return () => this.fields.delete(name);
  }

  hasFocus(name: FieldName): void {
    this.focused = name;
  }

  /** To the field below or above the one that has the focus; behind the last one the keyboard goes. */
  move(way: 1 | -1): void {
    const shown = FIELD_NAMES.filter((name) => this.fields.has(name));
    const next = shown[shown.indexOf(this.focused) + way];
    if (next) this.fields.get(next)?.focus();
    else Keyboard.dismiss();
  }

  /** To the first of some fields, which comes into sight. */
  focusFirst(isWanted: (name: FieldName) => unknown): void {
    const name = FIELD_NAMES.find((one) => this.fields.has(one) && isWanted(one));
    if (name) this.fields.get(name)?.focus();
  }
}

export const FieldOrderContext = createContext(new FieldOrder(""));

/** What a text field needs to stand in the order. */
export function useFieldOrder(name: FieldName, isOff = false) {
  const order = useContext(FieldOrderContext);
  return {
    ref: isOff ? null : (field: TextInputHandle | null) => (field ? order.attach(name, field) : undefined),
    returnKeyType: "next",
    submitBehavior: "submit",
    inputAccessoryViewID: order.id,
    onFocus: () => order.hasFocus(name),
    onSubmitEditing: () => order.move(1),
  } as const;
}

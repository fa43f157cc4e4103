import { Keyboard } from "react-native";
import type { TextInputHandle } from "../TextInput";

/** The text fields of a form in their order. The keyboard leads from one to the other. */
export class FieldOrder<Name extends string> {
  private readonly fields = new Map<Name, TextInputHandle>();
  private focused: Name;

  /** `names`: also of fields that aren't shown now. */
  constructor(private readonly names: readonly Name[]) {
    this.focused = names[0];
  }

  /** What a text field needs to stand in the order. */
  join(name: Name) {
    return {
      ref: (field: TextInputHandle | null) => {
        if (!field) return undefined;
        this.fields.set(name, field);
        return () => void this.fields.delete(name);
      },
      returnKeyType: "next",
      submitBehavior: "submit",
      onMove: (way: 1 | -1) => this.move(way),
      onFocus: () => {
        this.focused = name;
      },
      onSubmitEditing: () => this.move(1),
    } as const;
  }

  /** To the field below or above the one that has the focus; behind the last one the keyboard goes. */
  move(way: 1 | -1): void {
    const shown = this.names.filter((name) => this.fields.has(name));
    const next = shown[shown.indexOf(this.focused) + way];
    if (next) this.fields.get(next)?.focus();
    else Keyboard.dismiss();
  }

  /** To the first of some fields, which comes into sight. */
  focusFirst(isWanted: (name: Name) => unknown): void {
    const name = this.names.find((one) => this.fields.has(one) && isWanted(one));
    if (name) this.fields.get(name)?.focus();
  }
}

import type { ReactNode } from "react";

/** A bar above the keyboard of the text field that names it as its `inputAccessoryViewID`. Only iOS has one. */
export const KeyboardBar = (_bar: { id: string; children: ReactNode }): ReactNode => null;

import type { Ref } from "react";
import type { View } from "react-native";
import { passRef } from "./passRef";

/**
 * The toolkit makes a <button> of everything with this role, and a browser gives no events to a button inside another.
 * A plain element with the attribute is as good: the toolkit adds focus and keys to it.
 */
export const buttonRole = (ref?: Ref<View>) => ({
  ref(view: View | null) {
    const node: unknown = view;
    if (node instanceof HTMLElement) node.setAttribute("role", "button");
    return passRef(ref, view);
  },
});

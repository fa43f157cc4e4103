import type { View } from "react-native";

/** The toolkit presses only buttons with the space bar, and that is the key for boxes and choices, too. */
export function pressBySpace(view: View | null) {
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

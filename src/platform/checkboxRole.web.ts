import type { View } from "react-native";

type State = boolean | "mixed";

/** The toolkit presses only buttons with the space bar, and that is the key for a checkbox. */
function listenToSpace(view: View | null) {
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

export const checkboxRole = (checked: State) => ({
  role: "checkbox" as const,
  "aria-checked": checked,
  ref: listenToSpace,
});

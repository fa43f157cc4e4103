import { pressBySpace } from "./browser/pressBySpace";

type State = boolean | "mixed";

export const checkboxRole = (checked: State) => ({
  role: "checkbox" as const,
  "aria-checked": checked,
  ref: pressBySpace,
});

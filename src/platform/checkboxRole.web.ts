import { pressBySpace } from "./browser/pressBySpace";

type State = boolean | "mixed";

export const checkboxRole = (checked: State, role: "checkbox" | "radio" = "checkbox") => ({
  role,
  "aria-checked": checked,
  ref: pressBySpace,
});

type State = boolean | "mixed";

/** Properties that make a touchable a checkbox, or one choice of several, for screen readers. */
export const checkboxRole = (checked: State, role: "checkbox" | "radio" = "checkbox") => ({
  role,
  "aria-checked": checked,
});

type State = boolean | "mixed";

/** Properties that make a touchable a checkbox for screen readers. */
export const checkboxRole = (checked: State) => ({ role: "checkbox" as const, "aria-checked": checked });

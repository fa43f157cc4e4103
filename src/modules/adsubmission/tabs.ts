import type { StepName, StepParams } from "./wizard";

/** A step that was visited. It keeps what was typed in it while others are shown. */
interface Tab {
  name: StepName;
  params: StepParams;
  /** Which draft it was drawn for; the check by number is there before any. */
  draft: string;
}

export interface Tabs {
  shown: StepName;
  visited: readonly Tab[];
}

/** Shows a step. What was drawn for another car, or for another way of filling in the form, starts anew. */
export function showStep({ visited }: Tabs, name: StepName, params: StepParams, draft: string): Tabs {
  const kept = visited.filter((tab) => !tab.draft || tab.draft === draft);
  const tab = { name, params, draft: name === "checkVin" ? "" : draft };
  const isKnown = kept.some((known) => known.name === name);
  return { shown: name, visited: isKnown ? kept.map((known) => (known.name === name ? tab : known)) : [...kept, tab] };
}

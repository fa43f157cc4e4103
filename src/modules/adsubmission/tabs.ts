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
  const place = kept.findIndex((tab) => tab.name === name);
  // Whoever comes back to a step still reads at its top why he is there.
  const tab = {
    name,
    params: { board: kept[place]?.params.board, ...params },
    draft: name === "checkVin" ? "" : draft,
  };
  return { shown: name, visited: place < 0 ? [...kept, tab] : kept.map((known, at) => (at === place ? tab : known)) };
}

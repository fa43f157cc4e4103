import { answers } from "../scripts/mutate/cases";
import { tryAnswer } from "../scripts/mutate/run";
import { expect, test } from "./harness";

/** A glance at what `npm run mutate` does in full. */
const SAMPLE = { "/strapi/getShowcases": 5, "/searcher/getCarsSelections": 25 };

test("an answer with values of a wrong kind breaks nothing on the home screen", async ({ browser, stand }) => {
  for (const [path, step] of Object.entries(SAMPLE)) {
    const [one] = answers.filter((answer) => answer.path === path);
    expect((await tryAnswer(browser, stand.address, one, step)).faults).toEqual([]);
  }
});

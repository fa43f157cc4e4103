import { showStep, type Tabs } from "./tabs";

test("a step keeps what it shows until the draft is of another car, or filled in another way", () => {
  const none: Tabs = { shown: "checkVin", visited: [] };
  const names = ({ visited }: Tabs) => visited.map(({ name, draft }) => `${name} ${draft}`);

  const checked = showStep(showStep(none, "checkVin", {}, "/false"), "addData", {}, "1/true");
  const filled = showStep(checked, "addOption", {}, "1/true");
  const back = showStep(filled, "addData", { prevScreen: "preview" }, "1/true");
  expect([back.shown, names(back)]).toEqual(["addData", ["checkVin ", "addData 1/true", "addOption 1/true"]]);
  expect(back.visited[1].params).toEqual({ prevScreen: "preview" });

  const again = showStep(back, "checkVin", {}, "1/true");
  expect(names(showStep(again, "addData", {}, "1/false"))).toEqual(["checkVin ", "addData 1/false"]);
  expect(names(showStep(again, "addData", {}, "2/true"))).toEqual(["checkVin ", "addData 2/true"]);
});

import { countItemsInObjectByLevel, countTreeLeaves, extractSubgraphWithSelectedItems, flatTree } from "./trees";

interface Option {
  id: string;
  length?: number;
  children?: Record<string, Option>;
}

const leaf = (id: string): Option => ({ id });
const branch = (id: string, ...children: Option[]): Option => ({
  id,
  length: children.length,
  children: Object.fromEntries(children.map((child) => [child.id, child])),
});
const root = branch("a", branch("a_b", leaf("a_b_x"), leaf("a_b_y")), leaf("a_c"), leaf("a_d"));
const tree = { a: root };

test("only the branches to the selected items are left, and tell how much of them is selected", () => {
  const before = JSON.stringify(tree);
  const chosen = extractSubgraphWithSelectedItems(tree, [
    leaf("a_b"),
    leaf("a_c"),
    leaf("x_y"),
    leaf("constructor"),
    null,
  ]);
  expect(chosen).toEqual({ a: { ...branch("a", root.children?.a_b ?? leaf(""), leaf("a_c")), length: 3 } });
  expect(JSON.stringify(tree)).toBe(before);
  expect(countItemsInObjectByLevel(chosen.a)).toMatchObject({
    a: { id: "a", count: 2, maxCount: 3 },
    a_b: { count: 2, maxCount: 2 },
    a_b_x: { count: 1, maxCount: 1 },
  });
});

test("leaves are counted and nodes listed, each before its children", () => {
  expect([countTreeLeaves(root), countTreeLeaves(leaf("a"), 2)]).toEqual([4, 3]);
  const list = flatTree<{ id: number; children?: { id: number }[] }>({ id: 1, children: [{ id: 2 }, { id: 3 }] });
  expect(list.map(({ id }) => id)).toEqual([1, 2, 3]);
});

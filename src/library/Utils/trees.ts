/** A node of a picker with levels. Its id holds the way to it: "a_b_c" lies in "a_b", and that in "a". */
interface TreeNode<Node> {
  id: string;
  /** Absent on a leaf. */
  children?: Record<string, Node>;
  /** How many children the node has in the whole catalogue. */
  length?: number;
}

interface LevelCount {
  id: string;
  count: number;
  maxCount: number;
}

/** How many children each node has here and in the whole catalogue. */
export function countItemsInObjectByLevel<Node extends TreeNode<Node>>(
  node: Node,
  counts: Record<string, LevelCount> = {},
): Record<string, LevelCount> {
  const { id, children } = node;
  if (!children) {
    counts[id] = { id, count: 1, maxCount: 1 };
    return counts;
  }
  const inner = Object.values(children);
  for (const child of inner) countItemsInObjectByLevel(child, counts);
  counts[id] = { id, count: inner.length, maxCount: node.length ?? inner.length };
  return counts;
}

export const countTreeLeaves = <Node extends TreeNode<Node>>(node: Node, start = 0): number =>
  node.children
    ? Object.values(node.children).reduce((count, child) => countTreeLeaves(child, count), start)
    : start + 1;

/** The nodes from the root to an item; undefined when one of them is missing. */
function findPath<Node extends TreeNode<Node>>(tree: Record<string, Node>, id: string): Node[] | undefined {
  const path: Node[] = [];
  let level: Record<string, Node> | undefined = tree;
  let prefix = "";
  for (const part of id.split("_")) {
    prefix = prefix ? `${prefix}_${part}` : part;
    if (!level || !Object.hasOwn(level, prefix)) return undefined;
    const node: Node = level[prefix];
    path.push(node);
    level = node.children;
  }
  return path;
}

/** The branches that lead to the selected items. Only these keep all of their children. */
export function extractSubgraphWithSelectedItems<Node extends TreeNode<Node>>(
  tree: Record<string, Node>,
  selected: readonly ({ id: string } | null | undefined)[],
): Record<string, Node> {
  const result: Record<string, Node> = {};
  for (const item of selected) {
    const path = (item && findPath(tree, item.id)) ?? [];
    let level: Record<string, Node> | undefined = result;
    for (const [depth, node] of path.entries()) {
      if (!level) break;
      const isLast = depth === path.length - 1;
      level[node.id] ??= isLast ? { ...node } : { ...node, children: {} };
      level = level[node.id].children;
    }
  }
  return result;
}

/** The node and all below it, each before its children. */
export function flatTree<Node extends { children?: readonly Node[] }>(node: Node, list: Node[] = []): Node[] {
  list.push(node);
  for (const child of node.children ?? []) flatTree(child, list);
  return list;
}

import { type Rows, storageOn } from "./rows";

const LIMIT = 4;
const long = "аб🚗вг🚗🚗д";
let table: Map<string, string>;
let rows: Rows;

beforeEach(() => {
  table = new Map();
  rows = {
    getAllKeys: async () => [...table.keys()],
    multiGet: async (keys) => keys.map((key) => [key, table.get(key) ?? null]),
    multiSet: async (written) => {
      for (const [key, value] of written) table.set(key, value);
    },
    multiRemove: async (keys) => {
      for (const key of keys) table.delete(key);
    },
  };
});

test("a long value lies in whole pieces, comes back whole and leaves nothing when it shrinks or goes", async () => {
  await storageOn(rows, LIMIT).setMany({ chat: long, app: "{}" });
  const pieces = [...table].flatMap(([key, value]) => (/\d$/.test(key) ? [value] : []));
  expect(pieces.length).toBeGreaterThan(2);
  for (const piece of pieces) {
    expect(piece.length).toBeLessThanOrEqual(LIMIT);
    // This fails for half a character.
    encodeURIComponent(piece);
  }

  const storage = storageOn(rows, LIMIT);
  expect(await storage.get("chat")).toBe(long);
  expect(await storage.get("none")).toBeNull();
  expect(await storage.all()).toEqual({ chat: long, app: "{}" });
  await storage.set("chat", "kurz");
  expect(Object.fromEntries(table)).toEqual({ chat: "kurz", app: "{}" });
  await storage.set("chat", long);
  await storageOn(rows, LIMIT).remove("chat");
  expect([...table.keys()]).toEqual(["app"]);
});

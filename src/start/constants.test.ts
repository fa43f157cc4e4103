import { readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";
import { anything, type Shape } from "@/library/Utils/shapes";
import { constants } from "../../server/contract/content";
import { FAILED, findFaults } from "../../server/contract/findFaults";

/** By which each constant is read. */
const mockShapes = new Map<string, Shape<unknown>>();
jest.mock("@/store/selectors/constants", () => {
  const actual = jest.requireActual("@/store/selectors/constants");
  const keep =
    (make: (alias: string, shape: Shape<unknown>) => unknown) =>
    (alias: string, shape: Shape<unknown>): unknown => {
      mockShapes.set(alias, shape);
      return make(alias, shape);
    };
  return { slConstant: keep(actual.slConstant), slDescribed: keep(actual.slDescribed) };
});

const SOURCE = join(__dirname, "..");
for (const file of readdirSync(SOURCE, { recursive: true, encoding: "utf8" })) {
  if (!/(?<!\.test)\.tsx?$/.test(file) || file.includes("selectors/constants")) continue;
  if (/\bsl(?:Constant|Described)\(/.test(readFileSync(join(SOURCE, file), "utf8"))) require(join(SOURCE, file));
}

/** What isn't read here is read where it comes in. */
const read = Object.keys(constants).filter((alias) => mockShapes.has(alias) && alias !== "label.discount");

test.each(read)("the constant %s may lack any member", async (alias) => {
  const shape = mockShapes.get(alias);
  expect(await findFaults(constants[alias], async (value) => shape?.(anything(value)) ?? FAILED)).toEqual([]);
});

import { convertCatalogToServerFormat } from "@/library/Utils/catalogue";
import { makeTestStore } from "@/start/testStore";
import { type BrandBlock, getBrandBlocks, getBtnText, putBlock, transformBrandsToSearcherList } from "./brandBlocks";
import { slFilterBrands, slFilterGenerations, slFilterModels } from "./selectors/catalogue";
import { FILTER_LOAD_DICTIONARIE_BRANDS_FAILD } from "./types";

const store = makeTestStore();
store.dispatch({
  type: FILTER_LOAD_DICTIONARIE_BRANDS_FAILD,
  payload: {
    brandsSearch: { 5: { id: "5", name: "Альфа" }, 12: { id: "12", name: "Бета" } },
    modelsSearch: { 7: { id: 7, name: "А1", brand_id: "5" }, 8: { id: 8, name: "А2", brand_id: "5" } },
    generationsSearch: { 31: { id: 31, name: "I", model_id: "7", brand_id: "5" } },
  },
});
const state = store.getState();
const read = (chosen: Parameters<typeof getBrandBlocks>[3]) =>
  getBrandBlocks(slFilterBrands(state), slFilterModels(state), slFilterGenerations(state), chosen);

test("a brand has a block for each mode, which holds the models of its generations; unknown ones are left out", () => {
  const blocks = read({
    brandList: { "12-exclude": { id: "12", mode: "exclude" }, "99-": { id: "99" } },
    modelList: { "8-exclude": { id: "8", brand_id: "5", mode: "exclude" } },
    generationList: { "31-": { id: "31", brand_id: "5", model_id: "7" } },
  });
  const shown = Object.entries(blocks).map(([id, { brand, models, generations }]) => [
    id,
    ...[brand, ...models, ...generations].map(({ title }) => title),
  ]);
  expect(shown).toEqual([
    ["12-exclude", "Бета"],
    ["5-exclude", "Альфа", "А2"],
    ["5-include", "Альфа", "А1", "I"],
  ]);
});

test("a block is written by its narrowest items", () => {
  const [brand, models, generations] = [slFilterBrands(state)[5], slFilterModels(state), slFilterGenerations(state)];
  const block = { brand, models: [models[7], models[8]], generations: [generations[31]], mode: "include" as const };
  const lists = transformBrandsToSearcherList({ "5-include": block });
  expect(convertCatalogToServerFormat(lists).catalog).toEqual([
    { brand_id: 5, model_id: [7], folder_id: [31], mode: "include" },
    { brand_id: 5, model_id: [8], mode: "include" },
  ]);
  expect(read(lists)["5-include"].generations).toEqual(block.generations);
});

test("of two choices that leave nothing to find the later one counts", () => {
  const [brands, models] = [slFilterBrands(state), slFilterModels(state)];
  const put = (mode: "include" | "exclude", ...ids: number[]) => ({
    brand: brands[5],
    models: ids.map((id) => models[id]),
    generations: [],
    mode,
  });
  const left = (first: BrandBlock, second: BrandBlock) => Object.keys(putBlock(putBlock({}, first), second));
  expect(left(put("include"), put("exclude"))).toEqual(["5-exclude"]);
  expect(left(put("exclude", 7, 8), put("include", 7))).toEqual(["5-include"]);
  expect(left(put("exclude", 7), put("include", 7, 8))).toEqual(["5-include", "5-exclude"]);
  expect(left(put("include"), put("exclude", 7))).toEqual(["5-exclude", "5-include"]);
});

test.each([
  ["0", ""],
  ["", ""],
  ["21", "21 предложение"],
  ["1234", "1234 предложения"],
  ["11", "11 предложений"],
  [undefined, undefined],
])("a count of %j reads %j", (count, text) => expect(getBtnText(count)).toBe(text));

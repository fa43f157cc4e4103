/** @jest-environment node */
import { families } from "./api";
import { brands } from "./data/catalogue";
import { regions } from "./data/regions";
import { createWorld } from "./data/world";

const call = { world: createWorld(() => {}), token: "", origin: "", files: [] };
/** What the app gets for a call. */
const ask = (path: string, body: object) => JSON.parse(JSON.stringify(families[path]?.(body, call)));

const { cars } = call.world;

interface Form {
  blocks: { info_dynamic?: { logic_type: string; text: string } }[];
}
function readPayment({ blocks }: Form) {
  const shown = blocks.find(({ info_dynamic }) => info_dynamic?.logic_type.endsWith("MONTHLY_PAYMENT"));
  return Number(shown?.info_dynamic?.text.replace(/\D/g, ""));
}

test("a car costs the same a month in the list, on its card and in its calculator", () => {
  const { results } = ask("/searcher/getCars", { per_page: 1000, filter: { use_calculated_price: true } });
  expect(results.length).toBeGreaterThan(300);
  const wrong = results.filter(({ uuid, loan_offer }: (typeof cars)[number]) => {
    const { car } = ask("/searcher/getCar", { uuid });
    const { forms } = ask("/creditoffers/getLoanCalculator", { endpoint: 1, car_uuid: uuid, params: {} });
    const payments = [loan_offer.min_monthly_payment, car.loan_offer.min_monthly_payment, readPayment(forms[0])];
    return new Set(payments).size > 1;
  });
  expect(wrong).toEqual([]);
});

test("each model is found by its Russian name with a year and a price behind it, and offered around both capitals", () => {
  const cities = ["Москва", "Санкт-Петербург"].map(
    (name) => regions.flatMap((region) => region.cities).find((city) => city.name === name)?.id,
  );
  const inRussian = ({ name, also }: { name: string; also: string[] }) =>
    [name, ...also].find((each) => /^[а-яё\d][^a-z]*$/i.test(each)) ?? name;
  const missing = brands.flatMap((brand) =>
    brand.models.flatMap((model) => {
      const text = `${inRussian(brand)} ${inRussian(model)} 2018 до 2 млн`.toLowerCase();
      const catalog = [{ brand_id: brand.id, model_id: [model.id], mode: "include" }];
      const isFound = ask("/searcher/suggestHints", { text }).hints[0]?.model_id === model.id;
      const isOffered = cities.every((city) => {
        const filter = {
          use_calculated_price: true,
          city_id: [city],
          geo_distance: { value: 200, unit: "km" },
          catalog,
        };
        return ask("/searcher/getCars", { filter }).total > 0;
      });
      return isFound && isOffered ? [] : [text];
    }),
  );
  expect(missing).toEqual([]);
});

test("each car's photos show its body and its paint", () => {
  const wrong = cars.filter(
    ({ images: [first], body_type_code, color_code }) =>
      !first?.urls.url_original.includes(`/${body_type_code}-${color_code}-`),
  );
  expect(wrong).toEqual([]);
});

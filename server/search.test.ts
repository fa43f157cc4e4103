/** @jest-environment node */
import { type Car, createCars } from "./data/cars";
import { type Filter, findCars, presentCar, sortCars } from "./search";

const cars = createCars();
const MOSCOW = 101;
const [first] = cars as [Car];

test("the market is the same in every run", () => {
  expect(createCars()).toEqual(cars);
  expect(new Set(cars.map(({ uuid }) => uuid)).size).toBe(cars.length);
});

test.each<[string, Filter, (car: Car) => boolean]>([
  ["neutral values", { price_from: 0, city_id: [], wheel_code: "", catalog: [] }, () => true],
  ["a price range", { price_from: 1_000_000, price_to: 2_000_000 }, ({ price }) => price >= 1e6 && price <= 2e6],
  ["the shown price", { price_to: 1_000_000, use_calculated_price: true }, (car) => car.prices.calculated.value <= 1e6],
  ["used cars", { is_new: false }, (car) => !car.is_new],
  ["codes", { body_type_code: ["SUV", "PICKUP"] }, (car) => ["SUV", "PICKUP"].includes(car.body_type_code)],
  ["a payment", { max_monthly_payment: 22_000 }, (car) => car.loan_offer.min_monthly_payment <= 22_000],
  [
    "all options",
    { option_ids: [1, 7] },
    ({ options }) => [1, 7].every((id) => options.some(({ ids }) => ids.includes(id))),
  ],
  ["owners", { owners_count_type: "ONE" }, (car) => car.owners_count === 1],
  ["cars by id", { id: [first.id] }, (car) => car === first],
  ["a region", { region_id: [1], city_id: [104] }, (car) => car.region_id === 1 || car.city_id === 104],
  [
    "a brand without one model",
    {
      catalog: [
        { brand_id: first.brand_id, mode: "include" },
        { brand_id: first.brand_id, model_id: [first.model_id], mode: "exclude" },
      ],
    },
    (car) => car.brand_id === first.brand_id && car.model_id !== first.model_id,
  ],
])("finds by %s", (_, filter, expected) => {
  const found = findCars(cars, filter);
  expect(found).toEqual(cars.filter(expected));
  expect(found.length).toBeGreaterThan(0);
});

test("a search around a city tells distances, and a ring leaves out what is near", () => {
  const around = { city_id: [MOSCOW], geo_distance: { value: 500, unit: "km" as const } };
  const near = findCars(cars, around);
  const ring = findCars(cars, { ...around, geo_distance_from: { value: 200, unit: "km" } });
  const distances = ring.map((car) => presentCar(car, around)).map((car) => car.geo_distance?.value);
  expect(ring.length).toBeGreaterThan(0);
  expect(ring.length).toBeLessThan(near.length);
  expect(distances.every((distance) => distance && distance > 200 && distance <= 500)).toBe(true);
});

test("sorts by the key asked for and by freshness otherwise", () => {
  const prices = sortCars(cars, {}, "price", true).map(({ price }) => price);
  expect(prices).toEqual([...prices].sort((left, right) => left - right));
  const dates = sortCars(cars, {}).map(({ updated_at }) => updated_at);
  expect(dates).toEqual([...dates].sort().reverse());
});

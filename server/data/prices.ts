/** What services around a car cost, in roubles. */
export const INSPECTION_PRICE = 4_900;
export const REPORT_PRICE = 299;

/** That of a safe deal depends on the price of the car. */
export const safeDealSteps = [
  { car_price: 0, service_price: 5_900 },
  { car_price: 3_000_000, service_price: 8_900 },
  { car_price: 10_000_000, service_price: 12_900 },
];

export const safeDealPrice = (carPrice: number) =>
  safeDealSteps.findLast(({ car_price }) => car_price < carPrice)?.service_price ?? 0;

import { AdCarData } from "@/api";
import { carFields } from "../../../server/data/adCars";
import { createWorld } from "../../../server/data/world";
import { FIELDS, FORM_FIELDS, readChoice, toUpdate } from "./fields";
import type { AdData } from "./types";

test("the server gets back all that it has of an ad, also when each field has gone through the form", () => {
  const { ads, accounts } = createWorld(() => {});
  const [ad] = ads.of(accounts.busiest);
  // The server keeps it to itself.
  const message = "Срочно";
  const read = () => AdCarData(JSON.parse(JSON.stringify({ ...ads.describeCar(ad), message }))) ?? {};
  const documents = { sts: { front: { urls: { url_original: "https://x/1" } } } };
  ads.save(ad, { ...ad.car, documents, message });

  const known: AdData = read();
  const update = toUpdate(known);
  expect(Object.keys(update).sort()).toEqual(Object.keys(carFields).sort());
  for (const value of Object.values(update)) expect(value).toBeDefined();
  expect(update).toEqual(ad.car);

  const passed = FORM_FIELDS.map(({ start, keep }) => keep(readChoice(start(known))));
  const others = Object.values(FIELDS).flatMap(({ type, name }) => (type ? [] : [[name, known[name]]]));
  expect(toUpdate(Object.assign(Object.fromEntries(others), ...passed))).toEqual(update);
});

import { createCars } from "./cars";
import { documentsOf, findDocument, INSPECTION_EXAMPLE } from "./documents";

test("the documents that a car names are there, each a PDF that its reader finds its way in", () => {
  const cars = createCars();
  const [named] = cars.map(documentsOf).filter(({ vin_reports }) => vin_reports.length > 0);
  const addresses = [...named.vin_reports, ...named.diagnostic_cards].map(({ url }) => url);
  expect(addresses).toHaveLength(2);
  for (const address of [...addresses, INSPECTION_EXAMPLE]) {
    const text = findDocument(address, cars)?.toString("latin1") ?? "";
    const [, table] = /startxref\n(\d+)/.exec(text) ?? [];
    expect(text.slice(Number(table), Number(table) + 4)).toBe("xref");
  }
  expect(findDocument("/documents/vin/1.pdf", cars)).toBeUndefined();
});

import { countFitting } from "./Picker";

it.each([
  [[50, 200, 30], 100, 2],
  [[50, 50], 100, 2],
  [[], 100, 0],
])("of the widths %j, %d points hold %d", (widths, room, count) => {
  expect(countFitting(widths, room)).toBe(count);
});

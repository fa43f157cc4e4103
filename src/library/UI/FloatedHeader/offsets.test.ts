import { fadesOf, type Offsets } from "./offsets";

it.each<[Offsets, bar: number, fades: number[]]>([
  [{ interpolationStartOffset: 0, interpolationEndOffset: 0 }, 80, [-80, -80, -80, 0, 0]],
  [{ interpolationEndOffset: 300 }, 56, [216, 244, 230, 0, 0]],
  [
    { interpolationEndOffset: 0, interpolationTitleStartOffset: 500, interpolationTitleEndOffset: 540 },
    80,
    [-120, -80, -100, 420, 460],
  ],
  [{ interpolationEndOffset: 300, interpolationTitleStartOffset: 0 }, 56, [216, 244, 230, -56, -56]],
  // An end before its start would have no ramp at all.
  [{ interpolationStartOffset: 200, interpolationEndOffset: 100 }, 50, [150, 150, 100, 0, 0]],
])("%j under a bar of %d", (offsets, height, expected) => {
  const { bar, title, middle } = fadesOf(offsets, height);
  expect([...bar, middle, ...title].map(Math.round)).toEqual(expected);
  expect(bar[1]).toBeGreaterThan(bar[0]);
  expect(title[1]).toBeGreaterThan(title[0]);
});

import { icons } from "./icons.mjs";
import { amber, blue, grey, ink, line, mid, pale, soft, white } from "./palette.mjs";

// What several illustrations are put together from. Each part is drawn at its own origin; `at` puts it in its place.

export const at = (x, y, body, scale = 1) => `<g transform="translate(${x} ${y}) scale(${scale})">${body}</g>`;
export const box = (x, y, width, height, radius, fill, more = "") =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${radius}" fill="${fill}" ${more}/>`;
export const disc = (x, y, radius, fill, more = "") =>
  `<circle cx="${x}" cy="${y}" r="${radius}" fill="${fill}" ${more}/>`;
export const bar = (x, y, width, fill = line, height = 4) => box(x, y, width, height, height / 2, fill);
export const path = (d, fill, more = "") => `<path d="${d}" fill="${fill}" ${more}/>`;
export const stroke = (d, color, width = 2, more = "") =>
  `<path d="${d}" fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round" ${more}/>`;

/** An icon of the app, or a fragment on the icons' grid, with its middle at the given place. */
export function glyph(icon, x, y, size, color, width = 2.2) {
  const body = icons[icon]?.body ?? icons[icon] ?? icon;
  const lines = `fill="none" stroke="currentColor" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"`;
  return at(x - size / 2, y - size / 2, `<g color="${color}" ${lines}>${body}</g>`, size / 24);
}

/** A round mark with an icon, as it sits on the corner of a card. */
export const badge = (name, x, y, radius, fill, width = 2.4) =>
  disc(x, y, radius + 3, white) + disc(x, y, radius, fill) + glyph(name, x, y, radius * 1.15, white, width);

/** A car seen from its side, 160 × 70. */
export function car({
  body = blue,
  shade = "#233c69",
  glass = soft,
  rim = soft,
  tyre = ink,
  lamps = [amber, "#ff6b75"],
} = {}) {
  const wheel = (x) =>
    disc(x, 54, 13.5, shade) + disc(x, 55, 11.5, tyre) + disc(x, 55, 6.5, rim) + disc(x, 55, 2, tyre);
  return [
    path(
      "M6 47V36c0-5 2.5-8 7-9l17-4 17-14c4-3.3 8-5 14-5h31c7 0 12.5 2 17.5 6.5L124 23l20 4c7.5 1.5 11 5.5 11 12v12c0 2.5-1.5 4-4 4H11c-3 0-5-1.5-5-4Z",
      body,
    ),
    path("M6 44h149v7c0 2.5-1.5 4-4 4H11c-3 0-5-1.5-5-4Z", shade),
    path("M40 24 51.5 14.5c2.7-2.2 5.5-3.5 9.5-3.5h12v13Z", glass),
    path("M78 11h13.5c5 0 9.5 1.5 13 4.7l9 8.3H78Z", glass),
    path("m58 24 8-13h6l-8 13ZM93 24l7-11.5 4 2.5-5.5 9Z", white, `opacity=".45"`),
    bar(81, 30, 9, shade, 2.4),
    bar(46, 30, 9, shade, 2.4),
    path("M144 30.5c5.5.8 9 3.2 10.5 6.5H146c-2.5 0-4-1.5-4-3.5 0-1.8.5-2.8 2-3Z", lamps[0]),
    path("M6.5 33h6c1.5 0 2.5 1 2.5 2.5S14 38 12.5 38H6Z", lamps[1]),
    wheel(37),
    wheel(123),
  ].join("");
}

/** A small ad: a photo of a car over its price and two lines, 96 × 92. */
export const adCard = ({ photo = pale, paint, price = blue } = {}) =>
  [
    box(2, 5, 92, 88, 10, blue, `opacity=".1"`),
    box(0, 0, 96, 90, 10, white, `stroke="${soft}" stroke-width="1.5"`),
    path("M.8 10A9.2 9.2 0 0 1 10 .8h76a9.2 9.2 0 0 1 9.2 9.2v43H.8Z", photo),
    at(12, 17, car(paint), 0.45),
    bar(10, 61, 38, price, 6),
    bar(10, 72, 62),
    bar(10, 80, 44),
  ].join("");

/** A sheet of paper with its corner turned, 80 × 100. */
export const paper = (content = "") =>
  [
    path("M10 4h48l20 20v70a10 10 0 0 1-10 10H10A10 10 0 0 1 0 94V14A10 10 0 0 1 10 4Z", blue, `opacity=".1"`),
    path(
      "M10 0h48l20 20v68a10 10 0 0 1-10 10H10A10 10 0 0 1 0 88V10A10 10 0 0 1 10 0Z",
      white,
      `stroke="${soft}" stroke-width="1.5"`,
    ),
    path("M58 0v12a8 8 0 0 0 8 8h12Z", soft),
    content,
  ].join("");

/** A phone with a light screen, 92 × 176. */
export const phone = (content = "", screen = white) =>
  [
    box(3, 5, 92, 176, 18, blue, `opacity=".12"`),
    box(0, 0, 92, 176, 18, ink),
    box(5, 5, 82, 166, 13.5, screen),
    bar(34, 10, 24, ink, 5),
    content,
  ].join("");

export const coin = (x, y, radius, fill = amber, edge = "#e5b52d") =>
  disc(x, y + radius * 0.12, radius, edge) +
  disc(x, y, radius, fill) +
  glyph("ic_rub", x, y, radius * 1.35, "#8a6410", 2.6);

export const shadow = (x, y, width) =>
  `<ellipse cx="${x}" cy="${y}" rx="${width / 2}" ry="${width / 26 + 1}" fill="${blue}" opacity=".13"/>`;

/** The light ground of an illustration with a few sparks around it. */
export const ground = (x, y, radius, color = pale) =>
  disc(x, y, radius, color) +
  disc(x - radius * 0.98, y - radius * 0.45, radius * 0.05, mid) +
  disc(x + radius * 0.93, y - radius * 0.62, radius * 0.07, soft) +
  stroke(
    `M${x + radius * 1.02} ${y + radius * 0.1}v${radius * 0.12}m${-radius * 0.06} ${-radius * 0.06}h${radius * 0.12}`,
    grey,
    1.5,
  );

/** The product's mark, 32 × 28: two arms that meet like roads. */
export const mark = (left, right) => stroke("M27.8 4.2 16 23.8", right, 7.6) + stroke("M4.2 4.2 16 23.8", left, 7.6);

/** The maker's mark, 24 × 24. */
export const makerMark = (color) =>
  stroke("M20.6 8.2A9.5 9.5 0 1 0 20.6 15.8", color, 2.8) + stroke("M9.5 7.8v8.4M15.5 7.8 11 12l4.5 4.2", color, 2.6);

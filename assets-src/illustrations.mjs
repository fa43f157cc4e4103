import { pay, velora, vin, vinCode } from "./letters.mjs";
import { amber, blue, green, ink, kavo, line, mid, mint, navy, pale, red, soft, teal, white } from "./palette.mjs";
import {
  adCard,
  at,
  badge,
  bar,
  box,
  car,
  coin,
  disc,
  glyph,
  ground,
  makerMark,
  mark,
  paper,
  path,
  phone,
  shadow,
  stroke,
} from "./parts.mjs";

const tealCar = { body: teal, shade: "#0fb398", glass: "#d9f9f3", rim: white };
const plainCar = (color, glass) => ({
  body: color,
  shade: color,
  tyre: color,
  glass,
  rim: glass,
  lamps: [glass, glass],
});

const tealAd = adCard({ photo: mint, paint: tealCar });
const amberAd = adCard({
  photo: "#fdf3d2",
  paint: { body: amber, shade: "#e5b52d", glass: "#fff8e0", rim: white },
});

/** A star with round corners. */
function star(x, y, radius, fill) {
  const corner = (index) => {
    const angle = (index * Math.PI) / 5 - Math.PI / 2;
    const reach = index % 2 ? radius * 0.56 : radius;
    return `${(x + reach * Math.cos(angle)).toFixed(1)} ${(y + reach * Math.sin(angle)).toFixed(1)}`;
  };
  const outline = `M${Array.from({ length: 10 }, (_, index) => corner(index)).join("L")}Z`;
  return path(outline, fill, `stroke="${fill}" stroke-width="${radius * 0.24}" stroke-linejoin="round"`);
}
const face = (color, mood) => ({ size: [100, 96], body: star(50, 50, 41, color) + mood });
const eyes = disc(40, 46, 3.5, ink) + disc(60, 46, 3.5, ink);
const smile = (depth, y = 59) => stroke(`M41 ${y}q9 ${depth} 18 0`, ink, 3);
const cheeks = disc(33, 55, 4, "#ffb03b") + disc(67, 55, 4, "#ffb03b");
const sparks = disc(12, 22, 3, amber) + disc(88, 20, 4, teal) + disc(90, 82, 3, mid) + disc(9, 78, 4, red);

const gradient = (id, from, to) =>
  `<linearGradient id="${id}" x1="0" y1="0" x2="1" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>`;

/** A small ad with a round mark on its corner: the state of an ad, or of a search for one. */
const adWith = (icon, color, more = {}) => ({
  size: [144, 148],
  body: ground(72, 76, 62) + at(20, 26, adCard(more), 1.08) + badge(icon, 118, 118, 17, color),
});

const reportWith = (icon, color) => ({
  size: [144, 148],
  body:
    ground(72, 76, 62) +
    at(46, 16, paper(), 0.92) +
    at(
      32,
      26,
      paper(
        at(10, 14, car(), 0.3) +
          [48, 60, 72]
            .map((y) => disc(13, y, 3.5, mint) + disc(13, y, 1.5, teal) + bar(21, y - 2, y === 60 ? 34 : 44))
            .join(""),
      ),
    ) +
    badge(icon, 112, 116, 17, color),
});

const scenery = (y, width) =>
  [
    box(width * 0.08, y - 74, 34, 74, 4, soft, `opacity=".7"`),
    box(width * 0.08 + 38, y - 104, 42, 104, 4, soft),
    box(width * 0.7, y - 92, 40, 92, 4, soft),
    box(width * 0.7 + 44, y - 62, 34, 62, 4, soft, `opacity=".7"`),
    [0, 1, 2, 3]
      .map(
        (row) =>
          bar(width * 0.08 + 46, y - 92 + row * 18, 10, white, 6) +
          bar(width * 0.08 + 62, y - 92 + row * 18, 10, white, 6) +
          bar(width * 0.7 + 8, y - 80 + row * 18, 9, white, 6) +
          bar(width * 0.7 + 23, y - 80 + row * 18, 9, white, 6),
      )
      .join(""),
  ].join("");

const chatLine = (x, y, width, fill, lines, own) =>
  path(
    own
      ? `M${x + 8} ${y}h${width - 16}a8 8 0 0 1 8 8v22h-${width - 8}a8 8 0 0 1-8-8V${y + 8}a8 8 0 0 1 8-8Z`
      : `M${x + 8} ${y}h${width - 16}a8 8 0 0 1 8 8v14a8 8 0 0 1-8 8H${x}V${y + 8}a8 8 0 0 1 8-8Z`,
    fill,
  ) +
  bar(x + 9, y + 9, width - 18, lines) +
  bar(x + 9, y + 18, width - 32, lines);

const confetti = (x, y, radius, colors) =>
  colors
    .map((color, index) => {
      const angle = (index / colors.length) * 2 * Math.PI + 0.4;
      const distance = radius * (index % 2 ? 1 : 1.16);
      return disc(
        +(x + Math.cos(angle) * distance).toFixed(1),
        +(y + Math.sin(angle) * distance).toFixed(1),
        radius * (index % 2 ? 0.05 : 0.075),
        color,
      );
    })
    .join("");

const truck = [
  box(0, 76, 178, 9, 3, navy),
  path("M180 34h32c5 0 8.5 2 11 6l12 21c2 3.5 3 6 3 10v15H180Z", teal),
  path("M194 43h16c3 0 5 1 6.5 3.5L225 61h-31Z", "#d9f9f3"),
  box(172, 40, 6, 42, 2, navy),
  path("M180 72h58v14h-58Z", "#0fb398"),
  disc(233, 75, 3.5, amber),
  at(8, 8.5, car()),
  ...[34, 62, 204].map((x) => disc(x, 92, 14, ink) + disc(x, 92, 6.5, soft)),
].join("");

const banknote = (x, y, turn) =>
  `<g transform="translate(${x} ${y}) rotate(${turn})">${box(0, 0, 74, 38, 5, "#67b76b")}${box(4, 4, 66, 30, 3, "none", `stroke="#e3f4e6" stroke-width="1.5"`)}${disc(37, 19, 9, "#e3f4e6")}${glyph("ic_rub", 37, 19, 13, green, 2.8)}</g>`;

const shieldShape = "M50 2 8 16v32c0 26 17 46 42 56 25-10 42-30 42-56V16Z";
const shieldInside = "M50 12 18 23v25c0 20 13 36 32 45 19-9 32-25 32-45V23Z";

/** What an account says of its user, 112 × 72. */
const idCard = (color = blue) =>
  box(2, 5, 112, 72, 10, blue, `opacity=".12"`) +
  box(0, 0, 112, 72, 10, white, `stroke="${soft}" stroke-width="1.5"`) +
  path("M0 10A10 10 0 0 1 10 0h92a10 10 0 0 1 10 10v6H0Z", color) +
  box(10, 25, 28, 36, 4, "#e4ebf8") +
  disc(24, 38, 6.5, mid) +
  path("M13 61c0-8 4.5-13 11-13s11 5 11 13Z", mid) +
  bar(47, 28, 52) +
  bar(47, 38, 40) +
  bar(47, 48, 48);

const account = (card, icon, color) => ({
  size: [176, 160],
  body: ground(88, 82, 68) + card + badge(icon, 140, 116, 19, color),
});

const chain = `<path d="M10 14a4.2 4.2 0 0 0 6.2.4l3-3a4.2 4.2 0 0 0-6-6l-1.4 1.4M14 10a4.2 4.2 0 0 0-6.2-.4l-3 3a4.2 4.2 0 0 0 6 6l1.4-1.4"/>`;

/** A half-round scale with a needle; `share` of the way up. */
function gauge(x, y, radius, share, colors = [red, amber, teal, green]) {
  const at = (part, length = radius) => {
    const angle = Math.PI * (1 - part);
    return `${(x + length * Math.cos(angle)).toFixed(1)} ${(y - length * Math.sin(angle)).toFixed(1)}`;
  };
  const step = 1 / colors.length;
  const arc = (color, index) => {
    const [from, to] = [index * step + 0.015, (index + 1) * step - 0.015];
    return `<path d="M${at(from)}A${radius} ${radius} 0 0 1 ${at(to)}" fill="none" stroke="${color}" stroke-width="${radius * 0.24}"/>`;
  };
  const needle = stroke(`M${x} ${y}L${at(share, radius * 0.72)}`, ink, radius * 0.09);
  return colors.map(arc).join("") + needle + disc(x, y, radius * 0.12, ink);
}

const ratingCard = (scale, icon, color) => ({
  size: [200, 156],
  body:
    disc(100, 78, 70, pale) +
    box(32, 36, 136, 96, 14, blue, `opacity=".1"`) +
    box(30, 30, 140, 98, 14, white, `stroke="${soft}" stroke-width="1.5"`) +
    scale +
    bar(64, 108, 72, soft, 5) +
    badge(icon, 166, 118, 17, color),
});

export const illustrations = {
  // marks
  img_logo_text_velora: {
    size: [148, 24],
    body: at(6, 0, mark(blue, teal), 0.86) + at(42.5, 0, path(velora, blue)),
  },
  ic_velora: { size: 56, body: box(0, 0, 56, 56, 14, blue) + at(11, 14, mark(white, teal), 1.06) },
  ic_velora_logo: { size: [52, 44], body: at(3, 2, mark(blue, teal), 1.43) },
  ic_filter_velora: { size: 36, body: disc(18, 18, 18, blue) + at(8.4, 10.5, mark(white, teal), 0.6) },
  ic_kavo_online: { size: 56, body: box(0, 0, 56, 56, 14, kavo) + at(12, 12, makerMark(white), 1.333) },
  ic_logo_kavo: { size: 26, body: at(1, 1, makerMark(white)) },
  img_pay_logo: { size: [58, 20], body: at(0, 0.5, makerMark(white), 0.8) + at(24, 0, path(pay, white)) },

  // avatars and other small pictures
  ic_kavo_chat: {
    size: 60,
    body: `${gradient("a", "#4a6fb3", blue)}${box(0, 0, 60, 60, 0, "url(#a)")}${glyph("ic_info", 30, 29, 36, white, 1.7)}${at(25.5, 26, mark(white, teal), 0.28)}`,
  },
  ic_chat_avatar: {
    size: 60,
    body: `${box(0, 0, 60, 60, 0, "#e4ebf8")}${at(24, 15, path("M5 0h18a5 5 0 0 1 5 5v16l-6-4H5a5 5 0 0 1-5-5V5a5 5 0 0 1 5-5Z", soft))}${at(9, 23, path("M6 0h20a6 6 0 0 1 6 6v8a6 6 0 0 1-6 6H9l-7 5V6a6 6 0 0 1 4-6Z", mid) + [10, 17, 24].map((x) => disc(x, 10, 2, white)).join(""))}`,
  },
  ic_user_avatar: {
    size: 48,
    body: `<clipPath id="a"><circle cx="24" cy="24" r="24"/></clipPath><g clip-path="url(#a)">${disc(24, 24, 24, "#e4ebf8")}${disc(24, 19.5, 8.5, mid)}${disc(24, 48, 18, mid)}</g>`,
  },
  ic_russian_flag: {
    size: [15, 10],
    body: `<clipPath id="a"><rect width="15" height="10" rx="1.5"/></clipPath><g clip-path="url(#a)">${box(0, 0, 15, 10, 0, white)}${box(0, 3.333, 15, 3.333, 0, "#1c57a7")}${box(0, 6.666, 15, 3.334, 0, "#d52b1e")}</g>${box(0.25, 0.25, 14.5, 9.5, 1.3, "none", `stroke="${line}" stroke-width=".5"`)}`,
  },
  ic_blank: {
    size: [36, 32],
    body: path(
      "M4 0h28a4 4 0 0 1 4 4v17.5a4 4 0 0 1-2.6 3.7L19.4 31.5a4 4 0 0 1-2.8 0L2.6 25.2A4 4 0 0 1 0 21.5V4a4 4 0 0 1 4-4Z",
      red,
    ),
  },
  img_dummy_car: { size: [68, 52], body: at(1, 12, car(plainCar("#cfd7e2", "#f4f4f9")), 0.413) },
  img_opacity_car: { size: [255, 112], body: at(0, 0, car(plainCar("#dfe8fa", "#edf2fd")), 1.59) },
  img_opacity_car2: { size: [255, 112], body: at(0, 0, car(plainCar("#d6e1f8", "#e6edfc")), 1.59) },
  img_radio_kavo: {
    size: [343, 64],
    body: `${gradient("a", "#3fbf57", kavo)}${box(0, 0, 343, 64, 0, "url(#a)")}${disc(318, 8, 58, white, `opacity=".08"`)}${disc(330, 60, 40, white, `opacity=".08"`)}`,
  },
  img_velora_check_background: {
    size: [343, 160],
    body: `${gradient("a", "#f3f7ff", "#dbe6fb")}${box(0, 0, 343, 160, 0, "url(#a)")}${at(214, 20, path(shieldShape, white, `opacity=".7"`) + stroke("m30 52 14 14 27-30", soft, 9), 1.2)}`,
  },

  // results
  img_success: {
    size: 88,
    body:
      confetti(44, 44, 36, [teal, amber, mid, red, teal, mid, amber, soft]) +
      disc(44, 44, 29, "#e3f4e6") +
      disc(44, 44, 22, green) +
      stroke("m34.5 45 6.5 6.5L54 38", white, 4),
  },
  img_warning_circle: {
    size: 88,
    body:
      disc(44, 44, 36, "#fdf3d2") + disc(44, 44, 27, amber) + stroke("M44 31v15", white, 5) + disc(44, 56, 3, white),
  },
  img_error_circle: {
    size: 88,
    body: disc(44, 44, 36, "#fde5e6") + disc(44, 44, 27, red) + stroke("m35 35 18 18m0-18L35 53", white, 5),
  },
  ic_success_modal_circle: {
    size: 120,
    body:
      disc(60, 60, 60, "#eefaf0") +
      disc(60, 60, 46, "#d3f0d8") +
      disc(60, 60, 33, green) +
      stroke("m46 61 9.5 9.5L75 50.5", white, 5.5),
  },
  img_block_security: {
    size: [100, 108],
    body:
      path(shieldShape, soft) +
      path("M50 2 8 16v32c0 26 17 46 42 56Z", "#dbe5f8") +
      path(shieldInside, blue) +
      stroke("M40 50v-8a10 10 0 0 1 20 0v8", white, 5) +
      box(33, 48, 34, 26, 6, white) +
      disc(50, 59, 3.6, red) +
      bar(48.2, 59, 3.6, red, 9),
  },
  img_error: {
    size: [144, 148],
    body:
      ground(72, 74, 62) +
      shadow(62, 110, 104) +
      at(6, 68, car(), 0.62) +
      at(
        94,
        76,
        path("M21 2c1.5-2.6 5.2-2.6 6.7 0l20 34c1.5 2.6-.4 5.8-3.4 5.8H4.4c-3 0-4.9-3.2-3.4-5.8Z", red) +
          path("M24.3 12 38 34.5H10.7Z", white) +
          bar(22.5, 19, 3.7, red, 8.5) +
          disc(24.3, 31, 2, red),
        0.86,
      ) +
      stroke("M78 60c-5-5 5-9 0-15M90 56c-4-4 4-8 0-12", mid, 3),
  },
  img_force_update_app: {
    size: [224, 240],
    body:
      ground(112, 122, 96) +
      shadow(112, 222, 130) +
      at(
        60,
        12,
        phone(
          box(24, 36, 44, 44, 12, blue) +
            at(33, 47, mark(white, teal), 0.82) +
            box(16, 98, 60, 7, 3.5, soft) +
            box(16, 98, 40, 7, 3.5, teal) +
            bar(22, 116, 48, line, 5) +
            box(16, 138, 60, 18, 9, blue) +
            bar(32, 145, 28, white, 4),
          "#f8faff",
        ),
        1.14,
      ) +
      disc(170, 74, 27, white) +
      disc(170, 74, 23, teal) +
      stroke("M170 63v20M161.5 75l8.5 8.5 8.5-8.5", white, 4),
  },

  // ads, reports, favourites
  img_ad_empty: {
    size: 152,
    body:
      ground(76, 78, 64) + at(44, 20, adCard(), 0.9) + at(22, 34, tealAd, 1.06) + badge("ic_plus", 124, 126, 17, blue),
  },
  img_card_avto: adWith("ic_ok", green),
  img_card_await: adWith("ic_time", teal),
  img_card_noptify: adWith(`<path d="M12 5v9"/><circle cx="12" cy="19" r=".6"/>`, red),
  img_card_search: adWith("ic_search_bold", blue),
  img_report_empty: reportWith("ic_search_bold", blue),
  img_report_await_source: reportWith("ic_time", teal),
  img_favorites_empty: {
    size: [186, 168],
    body:
      ground(93, 86, 72) +
      at(20, 50, tealAd, 0.88) +
      at(84, 50, amberAd, 0.88) +
      at(40, 34, adCard(), 1.08) +
      badge("ic_favorites_true", 138, 40, 20, red, 1),
  },
  img_favorites_searches_empty: {
    size: [188, 168],
    body:
      ground(94, 86, 72) +
      box(24, 41, 140, 34, 17, blue, `opacity=".1"`) +
      box(22, 36, 144, 34, 17, white, `stroke="${soft}" stroke-width="1.5"`) +
      glyph("ic_search_bold", 42, 53, 15, blue, 2.8) +
      bar(58, 51, 62, mid, 5) +
      [0, 1]
        .map((row) =>
          at(
            34,
            82 + row * 32,
            box(0, 3, 120, 26, 8, blue, `opacity=".08"`) +
              box(0, 0, 120, 26, 8, white, `stroke="${soft}" stroke-width="1.5"`) +
              at(8, 5.5, car(row ? tealCar : {}), 0.21) +
              bar(50, 8, row ? 42 : 56) +
              bar(50, 15, 30, soft),
          ),
        )
        .join("") +
      badge("ic_ring", 150, 36, 19, teal, 2.2),
  },
  ic_empty_auto_search: {
    size: 60,
    body:
      disc(26, 26, 22, pale, `stroke="${mid}" stroke-width="4"`) +
      at(9.5, 18.5, car(), 0.205) +
      stroke("m43.5 43.5 11 11", blue, 7),
  },
  img_dummy_history: {
    size: 64,
    body:
      box(8, 6, 42, 50, 7, "#e4ebf8") +
      bar(16, 16, 18, mid) +
      bar(16, 26, 26, soft) +
      bar(16, 36, 14, soft) +
      disc(45, 44, 16, white) +
      disc(45, 44, 13.5, mid) +
      glyph("ic_rub", 45, 44, 17, white, 2.8),
  },
  "creditRating/low": ratingCard(gauge(100, 96, 44, 0.2), "ic_rub", amber),
  "creditRating/none": ratingCard(gauge(100, 96, 44, 0.5, [soft, soft, soft, soft]), "ic_question", mid),
  "creditRating/offer": {
    size: [260, 344],
    body:
      `<ellipse cx="130" cy="288" rx="118" ry="42" fill="${soft}"/>` +
      `<ellipse cx="130" cy="282" rx="98" ry="32" fill="${mid}" opacity=".55"/>` +
      `<g transform="translate(64 18) skewY(-7) scale(1.5)">` +
      phone(
        gauge(46, 62, 27, 0.84) +
          box(14, 78, 14, 14, 4, pale) +
          [80, 88].map((y, row) => bar(34, y, row ? 30 : 42, soft)).join("") +
          box(14, 102, 14, 14, 4, pale) +
          [104, 112].map((y, row) => bar(34, y, row ? 38 : 28, soft)).join("") +
          box(13, 134, 66, 22, 8, blue) +
          box(57, 134, 22, 22, 8, green) +
          glyph("ic_ok", 68, 145, 12, white, 3) +
          bar(22, 143, 26, white),
      ) +
      "</g>" +
      disc(210, 62, 31, white) +
      disc(210, 62, 28, blue) +
      box(194, 51, 32, 22, 4, "#d3e36a") +
      box(194, 56, 32, 4, 0, green) +
      bar(198, 65, 12, white, 3),
  },
  img_geo: {
    size: [168, 148],
    body:
      ground(84, 76, 64) +
      path("m24 62 38-14 44 14 38-14v68l-38 14-44-14-38 14Z", white, `stroke="${soft}" stroke-width="1.5"`) +
      path("M62 48v68l44 14V62Z", "#e4ebf8") +
      stroke("M30 108c18-22 24-8 38-24 10-12 24 4 36-2 12-7 18-16 34-12", teal, 3.5, `stroke-dasharray="1 8"`) +
      `<ellipse cx="86" cy="88" rx="13" ry="4.5" fill="${blue}" opacity=".2"/>` +
      path("M86 88S60 65 60 43a26 26 0 0 1 52 0c0 22-26 45-26 45Z", red) +
      disc(86, 42, 10.5, white),
  },
  img_ad_doc: {
    size: [200, 156],
    body:
      ground(100, 80, 70) +
      `<g transform="rotate(-7 70 80)">${at(32, 20, paper(bar(12, 16, 34, mid) + [30, 40, 50, 60, 70].map((y) => bar(12, y, y === 50 ? 38 : 54)).join("")), 1.06)}</g>` +
      at(64, 62, idCard() + bar(47, 57, 24, teal)) +
      badge("ic_ok", 172, 62, 16, green, 3),
  },
  img_car_selection: {
    size: [200, 156],
    body:
      ground(100, 80, 70) +
      shadow(100, 139, 132) +
      at(32, 84, car(tealCar), 0.82) +
      path(
        "M50 22h88a10 10 0 0 1 10 10v30a10 10 0 0 1-10 10H76L62 84V72H50a10 10 0 0 1-10-10V32a10 10 0 0 1 10-10Z",
        blue,
      ) +
      disc(62, 47, 11, soft) +
      glyph("ic_ok", 62, 47, 14, blue, 3) +
      bar(82, 39, 50, white, 5) +
      bar(82, 50, 34, mid, 5),
  },
  img_account_linked: account(at(22, 34, idCard(kavo), 0.92) + at(40, 62, idCard(), 0.96), chain, teal),
  img_account_outdated: account(at(26, 44, idCard(mid), 1.1), "ic_time", amber),
  img_account_not_confirmed: account(
    at(26, 44, idCard(), 1.1),
    `<path d="M12 5v9"/><circle cx="12" cy="19" r=".6"/>`,
    red,
  ),
  img_search_vin: {
    size: [212, 120],
    body:
      box(0, 0, 212, 120, 10, pale) +
      at(
        18,
        14,
        box(2, 4, 148, 96, 8, blue, `opacity=".1"`) +
          box(0, 0, 148, 96, 8, white, `stroke="${soft}" stroke-width="1.5"`) +
          bar(12, 12, 60, mid) +
          bar(12, 22, 40) +
          at(98, 10, car(), 0.24) +
          box(8, 34, 132, 24, 5, "#d9f9f3", `stroke="${teal}" stroke-width="1.5"`) +
          at(14, 49.5, path(vin, "#0a8f7a"), 0.76) +
          at(35, 49.5, path(vinCode, ink), 0.95) +
          bar(12, 68, 92) +
          bar(12, 78, 70),
      ) +
      disc(176, 88, 20, white, `opacity=".75"`) +
      stroke("M176 68a20 20 0 1 1 0 40 20 20 0 1 1 0-40Z", blue, 5) +
      stroke("m191 103 10 10", blue, 7) +
      glyph("ic_ok", 176, 88, 17, teal, 4),
  },

  // offers
  img_pricetag: {
    size: [132, 112],
    body:
      ground(66, 58, 50) +
      shadow(60, 99, 100) +
      at(4, 55, car(), 0.66) +
      `<g transform="rotate(14 96 34)">${path("M80 6h32a6 6 0 0 1 6 6v44a6 6 0 0 1-6 6H80a6 6 0 0 1-4.5-2L62 41a10 10 0 0 1 0-14L75.5 8A6 6 0 0 1 80 6Z", teal)}${disc(72, 34, 4.5, white)}${glyph("ic_rub", 98, 34, 34, white, 2.6)}</g>`,
  },
  "promoFlyer/img_popup_flyer7": {
    size: [144, 148],
    body:
      ground(72, 74, 62) +
      `<g transform="rotate(-8 72 50)">${box(28, 24, 88, 56, 8, blue)}${box(28, 36, 88, 10, 0, navy)}${box(37, 58, 16, 12, 3, amber)}${bar(78, 66, 28, mid)}</g>` +
      shadow(72, 126, 116) +
      at(10, 76, car(tealCar), 0.78) +
      disc(114, 38, 20, white) +
      disc(114, 38, 17, red) +
      glyph("labels/ic_discount", 114, 38, 21, white, 2.8),
  },
  "offerFlyer/offer_flyer_credit": {
    size: 50,
    body:
      box(0, 0, 50, 50, 10, mint) +
      at(4, 22, car(), 0.26) +
      disc(36, 15, 10.5, white) +
      disc(36, 15, 8.5, teal) +
      glyph("labels/ic_discount", 36, 15, 11.5, white, 3),
  },
  "offerFlyer/offer_flyer_buyout": {
    size: 50,
    body: box(0, 0, 50, 50, 10, "#e4ebf8") + at(4, 22, car(), 0.26) + disc(36, 15, 10.5, white) + coin(36, 14.5, 8.5),
  },
  "vinForm/ic_super_car": {
    size: 48,
    body:
      disc(24, 24, 24, "#e3f4e6") +
      at(5, 20, car({ body: green, shade: "#118226", glass: "#d3f0d8", rim: white }), 0.24) +
      at(24, 4, path(shieldShape, white) + path(shieldInside, green) + stroke("m36 52 11 11 19-22", white, 9), 0.21),
  },
  "cheryFlyer/chery": {
    size: [343, 108],
    body:
      `${gradient("a", "#1e2a3b", "#35598f")}${box(0, 0, 343, 108, 0, "url(#a)")}` +
      disc(262, 56, 62, white, `opacity=".06"`) +
      disc(262, 56, 44, white, `opacity=".06"`) +
      path("M0 92h343v16H0Z", navy, `opacity=".55"`) +
      [150, 190, 230, 270, 310].map((x) => bar(x, 99, 22, white, 2)).join("") +
      at(176, 24, car({ body: red, shade: "#c71f31", glass: "#ffdfe2", rim: white }), 1),
  },
  "buyback/buyout": {
    size: [240, 152],
    body:
      ground(120, 80, 70) +
      banknote(28, 34, -16) +
      banknote(134, 18, 12) +
      shadow(120, 136, 180) +
      at(34, 58, car(), 1.08) +
      coin(206, 116, 15) +
      coin(188, 126, 12) +
      coin(34, 124, 13),
  },
  "sellAuto/export_buy_out": {
    size: [375, 320],
    body:
      `${disc(187, 100, 92, pale)}${scenery(166, 375)}` +
      banknote(70, 46, -18) +
      banknote(226, 30, 14) +
      shadow(187, 168, 260) +
      at(76, 62, car(), 1.44) +
      coin(300, 148, 17) +
      coin(276, 158, 13) +
      coin(74, 154, 15),
  },
  "sellAuto/create_ad": {
    size: [375, 320],
    body:
      `${disc(187, 100, 92, pale)}${scenery(166, 375)}` +
      shadow(187, 190, 240) +
      at(
        139,
        8,
        phone(
          at(9, 24, adCard(), 0.775) +
            box(12, 106, 68, 18, 9, blue) +
            bar(30, 113, 32, white, 4) +
            bar(12, 134, 68) +
            bar(12, 144, 50),
          "#f8faff",
        ),
        1.03,
      ) +
      at(34, 112, car(tealCar), 0.84) +
      badge("ic_photocamera", 262, 60, 24, blue, 2) +
      badge("ic_ok", 282, 128, 17, green, 3),
  },

  // how users like the app: a star for each mood, and those that they choose
  "rating/img_default_star": face(amber, eyes + smile(7)),
  "rating/img_sad": face(mid, eyes + smile(-7, 64) + path("M64 47c0 3-5 7-5 10a5 5 0 0 0 10 0c0-3-5-7-5-10Z", white)),
  "rating/img_neutral": face(soft, eyes + smile(0)),
  "rating/img_peppy": face(amber, eyes + smile(11) + cheeks),
  "rating/img_fun_star": face(
    amber,
    stroke("M35 46q4-6 8 0M57 46q4-6 8 0", ink, 3) + path("M39 54h22c0 16-22 16-22 0Z", ink) + cheeks + sparks,
  ),
  "rating/ic_star": { size: 36, body: star(18, 19, 14, line) },
  "rating/ic_select_star": { size: 36, body: star(18, 19, 14, amber) },

  // the first start: help with the choice, a loan by chat, delivery
  "onboarding/img_onboarding_img1": {
    size: [320, 300],
    body:
      ground(160, 150, 132) +
      at(28, 62, tealAd, 1.15) +
      at(184, 62, amberAd, 1.15) +
      at(80, 42, adCard(), 1.68) +
      badge("ic_ok", 236, 58, 22, green, 3) +
      shadow(160, 262, 190) +
      chatLine(108, 214, 128, blue, mid, false) +
      disc(80, 236, 21, white) +
      disc(80, 236, 18, teal) +
      glyph("ic_info", 80, 236, 23, white, 2),
  },
  "onboarding/img_onboarding_img2": {
    size: [320, 300],
    body:
      ground(160, 150, 132) +
      shadow(160, 276, 200) +
      at(
        102,
        26,
        phone(
          chatLine(12, 28, 52, "#e4ebf8", mid, false) +
            chatLine(26, 66, 54, teal, white, true) +
            box(12, 106, 68, 44, 8, white, `stroke="${soft}" stroke-width="1.5"`) +
            glyph("labels/ic_discount", 26, 122, 14, blue, 3) +
            bar(40, 117, 32, mid) +
            bar(40, 126, 22) +
            box(18, 136, 56, 9, 4.5, blue),
          "#f8faff",
        ),
        1.35,
      ) +
      at(18, 196, car(), 0.9) +
      coin(250, 92, 25) +
      coin(274, 140, 17) +
      disc(66, 92, 26, white) +
      disc(66, 92, 22, red) +
      glyph("labels/ic_discount", 66, 92, 27, white, 2.8),
  },
  "onboarding/img_onboarding_img3": {
    size: [320, 300],
    body:
      ground(160, 150, 132) +
      at(0, 0, scenery(226, 320)) +
      shadow(158, 238, 280) +
      at(30, 126, truck, 1.08) +
      path("M160 104S132 80 132 57a28 28 0 0 1 56 0c0 23-28 47-28 47Z", red) +
      disc(160, 56, 16, white) +
      glyph(`<path d="M4 11.5 12 4.500l8 7M6.500 10v9.500h11V10"/>`, 160, 55.5, 22, red, 2.6),
  },
};

/** The product's mark in the middle of a square, as wide as the given share of it. */
const appMark = (size, share, left = white, right = teal) =>
  at((size * (1 - share)) / 2, (size - size * share * 0.875) / 2, mark(left, right), (size * share) / 32);

/** The launcher's icon and its foreground, the launch screen's picture, the mark beside a notification. */
export const appPictures = {
  icon: { size: 1024, body: box(0, 0, 1024, 1024, 0, blue) + appMark(1024, 0.56) },
  foreground: { size: 1024, body: appMark(1024, 0.42) },
  launch: { size: 512, body: appMark(512, 0.86) },
  ic_notification: { size: 96, body: appMark(96, 0.84, white, white) },
};

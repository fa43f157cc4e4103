import { blue, green, grey, ink, mint, red, soft, teal, white } from "./palette.mjs";

// Icons stand on a grid of 24 points, with lines of one width, round ends and soft corners. A plain text is drawn in
// one colour that the app may replace; those with colours of their own say so. Icons that are shown small fill the
// grid and have heavier lines.

const solid = (path) => `<path d="${path}" fill="currentColor"/>`;
const dot = (x, y, r = 1.2) => `<circle cx="${x}" cy="${y}" r="${r}" fill="currentColor" stroke="none"/>`;
/** Takes the second drawing out of the first. */
const cut = (from, out) =>
  `<mask id="cut"><path d="M-9-9h99v99h-99z" fill="#fff" stroke="none"/><g color="#000" stroke="#000">${out}</g></mask><g mask="url(#cut)">${from}</g>`;
/** A light ground under lines: for icons that keep their own colours. */
const ground = (shape, color = soft) => `<g fill="${color}" stroke="none">${shape}</g>`;

const small = (body, more) => ({ body, width: 2.5, size: 16, ...more });
const large = (body, more) => ({ body, width: 1.5, size: 40, ...more });
const duo = (body, more) => ({ body, ink: blue, width: 1.6, size: 28, ...more });

const chevronDown = `<path d="m4 8.5 8 8 8-8"/>`;
const cross = `<path d="m4 4 16 16M20 4 4 20"/>`;
const tick = `<path d="m3 12.8 6 6.2L21 5.5"/>`;
const tickInCircle = `<path d="m7.5 12.4 3.2 3.2 5.8-6.6"/>`;
const heart =
  "M12 20.5S3 15.4 3 9.2A4.9 4.9 0 0 1 7.9 4.2c1.8 0 3.2.9 4.1 2.4.9-1.5 2.3-2.4 4.1-2.4A4.9 4.9 0 0 1 21 9.2c0 6.2-9 11.3-9 11.3Z";
const star = "m12 3 2.7 5.7 6.1.8-4.5 4.3 1.2 6.2L12 17l-5.5 3 1.2-6.2-4.5-4.3 6.1-.8L12 3Z";
const shield = "M12 2.8 4.5 5.5v5.8c0 4.7 3.1 8.2 7.5 9.9 4.4-1.7 7.5-5.2 7.5-9.9V5.5L12 2.8Z";
const sheet = "M6.5 2.8h7.7l4.3 4.3v12.1a2 2 0 0 1-2 2h-10a2 2 0 0 1-2-2V4.8a2 2 0 0 1 2-2Z";
const sheetFold = `<path d="M14 3v4.5h4.5"/>`;
const bubble = "M12 3.5c5 0 9 3.5 9 8s-4 8-9 8c-1.1 0-2.2-.2-3.2-.5L4 20.5l1.2-3.7A7.4 7.4 0 0 1 3 11.5c0-4.5 4-8 9-8Z";
const pin = "M12 21.3s-7.2-6-7.2-11.5a7.2 7.2 0 0 1 14.4 0c0 5.5-7.2 11.5-7.2 11.5Z";
const camera =
  "M4.5 7h2.7l1.5-2.3c.3-.4.7-.7 1.2-.7h4.2c.5 0 1 .3 1.2.7L16.8 7h2.7a2 2 0 0 1 2 2v8.5a2 2 0 0 1-2 2h-15a2 2 0 0 1-2-2V9a2 2 0 0 1 2-2Z";
const carSide =
  "M5 16.5H3.5a1 1 0 0 1-1-1v-2.3c0-1 .7-1.9 1.7-2.1l2.6-.6 2.4-3.2c.5-.6 1.1-.9 1.8-.9h3.5c.7 0 1.4.3 1.8.9l2.4 3.2 1.3.3c.9.2 1.5 1 1.5 1.9v2.8a1 1 0 0 1-1 1H19m-4 0H9";
const carSideWheels = `<circle cx="7" cy="16.7" r="2"/><circle cx="17" cy="16.7" r="2"/>`;
const carFront = `<path d="m5 10.5 1.5-4.2c.3-.8 1-1.3 1.9-1.3h7.2c.9 0 1.6.5 1.9 1.3l1.5 4.2"/><path d="M5 10.5h14a2 2 0 0 1 2 2v4.7H3v-4.7a2 2 0 0 1 2-2ZM5.5 17.2v2M18.5 17.2v2M10 14h4"/>${dot(6.8, 13.9)}${dot(17.2, 13.9)}`;
const rouble = `<path d="M9 19V5h4.3a3.9 3.9 0 0 1 0 7.8H6.8M6.8 16H13"/>`;
const percent = `<path d="M17.5 6.5l-11 11"/><circle cx="7.8" cy="7.8" r="2.3"/><circle cx="16.2" cy="16.2" r="2.3"/>`;
const bolt = "M13.5 2.5 5 13.5h6l-.8 8L19 10.5h-6l.5-8Z";
const person = `<circle cx="12" cy="8" r="4.3"/><path d="M4 20.5c.6-3.8 3.9-6 8-6s7.4 2.2 8 6"/>`;
const bell = `<path d="M6 10.2a6 6 0 0 1 12 0c0 4.5 1.8 6.3 1.8 6.3H4.2S6 14.7 6 10.2ZM9.8 19.5a2.3 2.3 0 0 0 4.4 0"/>`;
const calendar = `<rect x="3.5" y="4.8" width="17" height="16" rx="2.5"/><path d="M3.5 9.8h17M8 2.8v3.7M16 2.8v3.7"/>`;
const gauge = `<path d="M4.7 18.5a9.3 9.3 0 1 1 14.6 0M12 13.5l3.8-4.3"/>${dot(12, 13.5, 1.6)}`;
const pencil = `<path d="m4 20 1-4.2L16.3 4.5a1.8 1.8 0 0 1 2.5 0l.7.7a1.8 1.8 0 0 1 0 2.5L8.2 19 4 20ZM14.3 6.5l3.2 3.2"/>`;
const key = `<circle cx="8" cy="15.5" r="4.5"/><path d="m11.3 12.3 8.5-8.5M16 7.6l3 3M13.5 10.1l1.8 1.8"/>`;
const flag = `<path d="M5.5 21.5v-18c4-2 7.5 2 13 0v10.3c-5.5 2-9-2-13 0"/>`;
const receipt = `<path d="M5 3.5v17.7l2.4-1.7 2.3 1.7 2.3-1.7 2.3 1.7 2.3-1.7 2.4 1.7V3.5Z"/>`;
const plane = "m20.5 3.5-17 6.3 6.7 3.5 3.5 6.7 6.8-16.5Z";
const truck = `<path d="M2.5 6h11v10.5h-4M5 16.5H2.5V6M13.5 9.5h3.8l3.7 3.8v3.2h-1.5M15 16.5h-1.5"/><circle cx="7.2" cy="16.8" r="2.2"/><circle cx="17.3" cy="16.8" r="2.2"/>`;
const eye = `<path d="M2.3 12S5.8 5.5 12 5.5 21.7 12 21.7 12 18.2 18.5 12 18.5 2.3 12 2.3 12Z"/><circle cx="12" cy="12" r="3"/>`;
const headset = `<path d="M4 14.5V12a8 8 0 0 1 16 0v2.5M20 17.5c0 2-1.6 3.2-3.5 3.2h-2.8"/><rect x="3" y="13" width="4" height="5.5" rx="1.8"/><rect x="17" y="13" width="4" height="5.5" rx="1.8"/>`;
const sliders = `<path d="M3 7.5h9M18 7.5h3M3 16.5h3M12 16.5h9"/><circle cx="15" cy="7.5" r="2.7"/><circle cx="9" cy="16.5" r="2.7"/>`;
const circle = `<circle cx="12" cy="12" r="9.2"/>`;
const disc = `<circle cx="12" cy="12" r="11" fill="currentColor" stroke="none"/>`;
const question = `<path d="M9.3 9.5a2.8 2.8 0 1 1 4.3 2.4c-1 .6-1.6 1.1-1.6 2.1"/>${dot(12, 16.7)}`;

export const icons = {
  // bottom tabs
  "bottomBar/ic_search": `<circle cx="10.5" cy="10.5" r="7"/><path d="m15.7 15.7 5.3 5.3"/>`,
  "bottomBar/ic_favorites": `<path d="${heart}"/>`,
  "bottomBar/ic_adsubmission": `<rect x="3" y="3" width="18" height="18" rx="5"/><path d="M12 8v8M8 12h8"/>`,
  "bottomBar/ic_chat": `<path d="${bubble}"/><path d="M8.5 10h7M8.5 13.3h4.5"/>`,
  "bottomBar/ic_profile": person,

  // a car's characteristics: year, mileage, body, colour, engine, power, gearbox, drive, owners, passport;
  // steering wheel, horse power, category
  "characteristics/ic_characteristics1": `${calendar}${dot(8, 13.7)}${dot(12, 13.7)}${dot(16, 13.7)}${dot(8, 17.2)}${dot(12, 17.2)}`,
  "characteristics/ic_characteristics2": `<path d="M8.5 4 3.5 20M15.5 4l5 16M12 4.5v2.3M12 10.7v2.6M12 17.2V20"/>`,
  "characteristics/ic_characteristics3": `<path d="${carSide}"/>${carSideWheels}`,
  "characteristics/ic_characteristics4": `<path d="M12 3a9 9 0 1 0 0 18c1.4 0 2-.9 2-1.9 0-1.3-1-1.6-1-2.8 0-1 .8-1.7 1.9-1.7H17c2.3 0 4-1.5 4-3.9C21 6.3 17 3 12 3Z"/>${dot(7.5, 12.5)}${dot(9.2, 8.2)}${dot(14, 7.3)}`,
  "characteristics/ic_characteristics5": `<path d="M6.5 8.5h2.3l1.5-1.7h5L17 8.5v2h1.8v-2H21v9h-2.2v-2H17l-2 3H8.8l-2.3-2.7h-2v-5.6h2V8.5ZM12.8 6.8V4M9.8 4h6M2.5 10v6.5"/>`,
  "characteristics/ic_characteristics6": gauge,
  "characteristics/ic_characteristics7": `<path d="M5 7.5v9M12 7.5v9M19 7.5V10a2 2 0 0 1-2 2H5"/><circle cx="5" cy="5.3" r="2.2"/><circle cx="12" cy="5.3" r="2.2"/><circle cx="19" cy="5.3" r="2.2"/><circle cx="5" cy="18.7" r="2.2"/><circle cx="12" cy="18.7" r="2.2"/>`,
  "characteristics/ic_characteristics8": `<path d="M7.5 5.5h9M7.5 18.5h9M12 5.5v13"/><rect x="3.5" y="2.5" width="4" height="6" rx="1.3"/><rect x="16.5" y="2.5" width="4" height="6" rx="1.3"/><rect x="3.5" y="15.5" width="4" height="6" rx="1.3"/><rect x="16.5" y="15.5" width="4" height="6" rx="1.3"/>`,
  "characteristics/ic_characteristics9": `<circle cx="9" cy="8.3" r="3.8"/><path d="M2.3 20c.5-3.5 3.3-5.5 6.7-5.5s6.2 2 6.7 5.5M15.5 4.8a3.8 3.8 0 0 1 0 7M18 15c2 .8 3.4 2.5 3.7 5"/>`,
  "characteristics/ic_characteristics10": `<path d="${sheet}"/>${sheetFold}<path d="M8 17.5h7M8.5 14.2l.8-2.2c.1-.4.5-.7 1-.7h2.4c.5 0 .9.3 1 .7l.8 2.2Z"/>`,
  "characteristics/ic_characteristics12": `${circle}<circle cx="12" cy="12.3" r="2.3"/><path d="M3.2 10.3c5.5-1.5 12-1.5 17.6 0M9.8 13.2 5 17.5M14.2 13.2l4.8 4.3"/>`,
  "characteristics/ic_characteristics13": `<path d="${bolt}"/>`,
  "characteristics/ic_characteristics14": `<rect x="2.8" y="4" width="18.4" height="16" rx="2.5"/><path d="m7 12.5 1-2.7c.2-.5.6-.8 1.1-.8h5.8c.5 0 .9.3 1.1.8l1 2.7M6.3 12.5h11.4v3H6.3Z"/>`,

  // badges of a listing card, 12 points large
  "labels/ic_delivery_badge": small(truck, { width: 2.3 }),
  "labels/ic_lightning_badge": small(solid(bolt), { width: 1.5 }),
  "labels/ic_warranty_badge": small(cut(solid(shield), `<path d="m8 11.8 3 3 5-5.6"/>`)),
  "labels/ic_contactlessPurchase": small(
    `<rect x="3" y="2.5" width="11" height="19" rx="2.5"/><path d="M7.5 18h2M17.5 8.5a5 5 0 0 1 0 7M20.3 5.5a9.3 9.3 0 0 1 0 13"/>`,
    { width: 2.3 },
  ),
  "labels/ic_discount": small(percent),
  "labels/ic_label_rub": small(rouble, { box: "2 1 20 22", width: 2.8 }),
  "labels/ic_private_seller": small(person),
  "labels/ic_ad_doc": small(`<path d="${sheet}"/><path d="m8 13.5 2.8 2.8 4.5-5"/>`),
  "labels/ic_on_order": small(
    `<path d="m12 2.5 8.5 4.7v9.6L12 21.5l-8.5-4.7V7.2L12 2.5ZM3.8 7.3 12 12l8.2-4.7M12 12v9"/>`,
    { width: 2.3 },
  ),
  "labels/ic_ad_check": small(`<circle cx="12" cy="12" r="9.7"/><path d="M12 6.5V12l3.8 2.5"/>`),
  "labels/ic_ad_published": small(cut(disc, tickInCircle)),
  "labels/ic_ad_blocked": small(`<circle cx="12" cy="12" r="9.7"/><path d="m5.5 5.5 13 13"/>`),
  "labels/ic_unpublish": small(`${eye}<path d="M4 3.5 20 20.5"/>`, { width: 2.2 }),
  "labels/ic_ad_draft": small(pencil),
  "labels/ic_space_fast": small(
    `<path d="M9 14.5 6.5 12C8.5 6.5 13 3 20.5 3.5 21 11 17.5 15.5 12 17.5L9 14.5ZM6.5 12H3l3-4 3-.5M12 17.5V21l4-3 .5-3M6.5 17.5l-3 3"/>${dot(15.3, 8.7, 1.8)}`,
    { width: 2 },
  ),

  // headers, rows and other controls
  ic_arrow_left: `<path d="M20.5 12h-17M10.5 5l-7 7 7 7"/>`,
  ic_arrow_right: { body: `<path d="m1.2 1.2 5.6 5.8-5.6 5.8"/>`, box: "0 0 8 14", size: [8, 14], width: 1.7 },
  ic_arrow_right_thin: small(`<path d="M3.5 12h17M13.5 5l7 7-7 7"/>`, { width: 2.2 }),
  ic_arrow_bottom_thin: small(chevronDown, { width: 2.2 }),
  ic_arrow_down: small(chevronDown, { width: 2.8 }),
  ic_arrow_sort: {
    body: `<path d="M6 20V4.5M2 8.5l4-4 4 4M14 4v15.5M10 15.5l4 4 4-4"/>`,
    box: "0 0 20 24",
    size: [20, 24],
  },
  "promoFlyer/right": `<path d="m9 5 7 7-7 7"/>`,
  "onboarding/img_next_arrow": `<path d="M3.5 12h17M13.5 5l7 7-7 7"/>`,
  ic_up_down: small(`<path d="m6 8.5 6-6 6 6M6 15.5l6 6 6-6"/>`),
  ic_search_bold: small(`<circle cx="10.3" cy="10.3" r="7.8"/><path d="m16.3 16.3 5.7 5.7"/>`, { width: 2.8 }),
  ic_filter: sliders,
  ic_close: small(cross),
  ic_close_bold: small(cross, { width: 4 }),
  ic_close_screen: small(cross, { width: 2.8 }),
  ic_flyer_close: small(cross, { width: 3.3, ink: "#50626f" }),
  ic_flyer_dark_close: `<path d="m6.5 6.5 11 11M17.5 6.5l-11 11"/>`,
  ic_delete_recent: small(cross, { width: 3 }),
  ic_textInput_clear: small(cut(disc, `<path d="m8 8 8 8M16 8l-8 8"/>`), { ink: grey, width: 2.3 }),
  ic_ok: small(tick, { width: 3.6 }),
  ic_checkmark: small(tick, { ink: green, width: 2.8 }),
  ic_circle_ok2: small(tick, { ink: green, width: 4, size: 10 }),
  ic_ok_round: { body: `${disc}<g stroke="#fff">${tickInCircle}</g>`, ink: green, width: 2, size: 24 },
  ic_circle_ok: { body: `<circle cx="12" cy="12" r="10.7"/>${tickInCircle}`, ink: green, width: 1.9, size: 20 },
  ic_radio: { body: `<circle cx="12" cy="12" r="10"/>`, ink: grey, size: 24 },
  ic_radio_on: { body: `<circle cx="12" cy="12" r="10"/>${dot(12, 12, 5)}`, ink: white, size: 24 },
  ic_minus: { body: `<path d="M1 1h8"/>`, box: "0 0 10 2", size: [10, 2], width: 2, ink: blue },
  ic_active_checkbox: { body: `<path d="m5 10.3 3.5 3.5L15 6.7"/>`, box: "0 0 20 20", size: 20, width: 2, ink: white },
  ic_plus: `<path d="M12 4v16M4 12h16"/>`,
  ic_plus_circled: `${circle}<path d="M12 7.8v8.4M7.8 12h8.4"/>`,
  ic_vertical_dots: `${dot(12, 5, 2)}${dot(12, 12, 2)}${dot(12, 19, 2)}`,
  ic_reload: `<path d="M20 12a8 8 0 1 1-2.5-5.8L20 8.5M20 3.5v5h-5"/>`,
  ic_share: `<path d="M12 15.5v-12M7 8l5-5 5 5M5 12.5v6a2 2 0 0 0 2 2h10a2 2 0 0 0 2-2v-6"/>`,
  ic_share_bold: {
    body: `<path d="M12 15.5v-12M7 8l5-5 5 5M5 12.5v6a2 2 0 0 0 2 2h10a2 2 0 0 0 2-2v-6"/>`,
    width: 2.3,
  },
  ic_editable: {
    body: `<path d="m3.8 20.3 1-4.4L16.2 4.4a2 2 0 0 1 2.8 0l.7.7a2 2 0 0 1 0 2.8L8.3 19.2l-4.5 1.1ZM14 6.6l3.5 3.5"/>`,
    box: "2.5 2 19 20",
    size: [15, 16],
    width: 2.1,
  },
  ic_question: { body: `${circle}${question}`, size: 24 },
  ic_info_2: `${circle}<path d="M12 11v5.5"/>${dot(12, 7.7, 1.3)}`,
  ic_lock: `<rect x="5" y="10.5" width="14" height="10" rx="2.3"/><path d="M8.2 10.5V7.8a3.8 3.8 0 0 1 7.6 0v2.7M12 14.4v2.3"/>`,
  ic_alert: `${circle}<path d="M12 7.2v5.8"/>${dot(12, 16.4, 1.3)}`,
  ic_alert_circle_grey: small(`<circle cx="12" cy="12" r="10"/><path d="M12 6.5v6.5"/>${dot(12, 17.2, 1.6)}`, {
    ink: grey,
    width: 2.3,
  }),
  ic_notify: {
    body: `${disc}<g color="#fff"><path d="M12 6.3v6.9"/>${dot(12, 17, 1.6)}</g>`,
    ink: red,
    width: 2.6,
    size: 20,
  },
  ic_errorDown: { body: `<path d="M12 3.5 2.5 20h19L12 3.5ZM12 10v4.5"/>${dot(12, 17.2)}`, ink: red },

  // menus
  ic_report: `<path d="${sheet}"/>${sheetFold}<path d="M8 12.5h3M8 16.5h3M13.3 13l1 1 2-2.3M13.3 17l1 1 2-2.3"/>`,
  ic_ad_car: `<rect x="2.8" y="3.5" width="18.4" height="17" rx="2.5"/><path d="m7.2 10.8.9-2.5c.2-.5.6-.8 1.1-.8h5.6c.5 0 .9.3 1.1.8l.9 2.5M6.5 10.8h11v2.9h-11ZM7 17.2h6"/>`,
  ic_ring: bell,
  ic_wallet: `<path d="M19 8V6a2 2 0 0 0-2-2H5.5a2.5 2.5 0 0 0 0 5H19a2 2 0 0 1 2 2v7.5a2 2 0 0 1-2 2H5.5A2.5 2.5 0 0 1 3 18V6.5"/>${dot(16.5, 14.8, 1.5)}`,
  ic_agreements: `<path d="M18.5 11V7.1l-4.3-4.3H6.5a2 2 0 0 0-2 2v14.4a2 2 0 0 0 2 2H10M8 9.5h4M8 13h5"/><path d="m13 20.8.6-2.6 5.2-5.2a1.4 1.4 0 0 1 2 2l-5.2 5.2-2.6.6Z"/>`,
  ic_info: headset,
  ic_rating: `<path d="${star}"/>`,
  ic_star: solid(star),
  ic_user: `<circle cx="12" cy="8.3" r="3.5"/><path d="M6.5 20c.4-3.3 2.5-5.2 5.5-5.2s5.1 1.9 5.5 5.2M5 5 2.3 8.3 5 11.6M19 5l2.7 3.3L19 11.6"/>`,
  ic_exit: {
    body: `<path d="M9 20H5.5a2 2 0 0 1-2-2V4a2 2 0 0 1 2-2H9M9.5 11h11.5M16.5 6.3l4.7 4.7-4.7 4.7"/>`,
    box: "0 0 24 22",
    size: [24, 22],
  },
  ic_terms_of_use: `<path d="${sheet}"/>${sheetFold}<path d="M8 11.5h7M8 14.5h7M8 17.5h4"/>`,
  ic_policy: `<path d="${shield}"/><rect x="8.5" y="11" width="7" height="5" rx="1.2"/><path d="M10 11V9.5a2 2 0 0 1 4 0V11"/>`,
  ic_our_partners: `<circle cx="7" cy="8.5" r="3"/><circle cx="17" cy="8.5" r="3"/><path d="M2 18.5c.3-2.9 2.2-4.5 5-4.5 2.2 0 3.8 1 4.5 2.8M22 18.5c-.3-2.9-2.2-4.5-5-4.5-2.2 0-3.8 1-4.5 2.8M8.5 19.5h7"/>`,
  ic_disclosure: `<path d="M4 10v4a1.5 1.5 0 0 0 1.5 1.5H8l8.5 4.5V4L8 8.5H5.5A1.5 1.5 0 0 0 4 10ZM8 8.5v7M7.5 15.5l1 5h2.5M19.5 9.5a4 4 0 0 1 0 5"/>`,
  ic_recommendation_technologies: `<path d="M10 4.5c.8 4.5 2.5 6.2 7 7-4.5.8-6.2 2.5-7 7-.8-4.5-2.5-6.2-7-7 4.5-.8 6.2-2.5 7-7ZM18.5 3c.4 2 1 2.6 3 3-2 .4-2.6 1-3 3-.4-2-1-2.6-3-3 2-.4 2.6-1 3-3ZM18.5 16c.3 1.6.9 2.2 2.5 2.5-1.6.3-2.2.9-2.5 2.5-.3-1.6-.9-2.2-2.5-2.5 1.6-.3 2.2-.9 2.5-2.5Z"/>`,

  // cars and ads
  ic_favorites: `<path d="${heart}"/>`,
  ic_favorites_true: solid(heart),
  ic_save_subscription: cut(
    solid("M6 3.5h12a1 1 0 0 1 1 1v16.2l-7-4.7-7 4.7V4.5a1 1 0 0 1 1-1Z"),
    `<path d="m8.8 9.5 2.3 2.3 4.2-4.5"/>`,
  ),
  ic_not_save_subscription: `<path d="M6 3.5h12a1 1 0 0 1 1 1v16.2l-7-4.7-7 4.7V4.5a1 1 0 0 1 1-1Z"/>`,
  ic_point_map: small(`<path d="${pin}"/><circle cx="12" cy="9.8" r="2.6"/>`, { width: 2.2 }),
  ic_view: small(eye, { width: 2.1 }),
  ic_car: `<path d="${carSide}"/>${carSideWheels}`,
  ic_not_published_car: {
    body: `${cut(carFront, `<path d="M2 4.5 20.5 23"/>`)}<path d="m3.5 3 17.5 17.5"/>`,
    ink: white,
    width: 1.5,
    size: 48,
  },
  ic_red_flag: flag,
  ic_distance: `<circle cx="5.5" cy="18.5" r="2.5"/><path d="M8 18.5h8.5a3.5 3.5 0 0 0 0-7h-9a3.2 3.2 0 0 1 0-6.5H13M15.5 2.5 13 5l2.5 2.5"/><circle cx="18.5" cy="5" r="2.5"/>`,
  ic_speed: gauge,
  ic_time: `<circle cx="12" cy="13.5" r="7.7"/><path d="M12 9.5v4l2.5 1.8M9.5 2.5h5M12 2.5v3M18.5 6l1.3 1.3"/>`,
  ic_rub: rouble,
  ic_rub_rounded: `${circle}<path d="M10.2 16.8V7.5h2.6a2.6 2.6 0 0 1 0 5.2H8.5M8.5 14.8h4.3"/>`,
  ic_description: `<path d="M4 6h16M4 10.5h16M4 15h9M4 19.5h6"/><path d="m14.5 20.8.5-2.3 4-4a1.3 1.3 0 0 1 1.8 1.8l-4 4-2.3.5Z"/>`,
  ic_option: `<path d="M11 6h9.5M11 12h9.5M11 18h9.5M3.3 6l1.6 1.6L8 4.3M3.3 12l1.6 1.6L8 10.3M3.3 18l1.6 1.6L8 16.3"/>`,
  ic_doc: `<path d="${sheet}"/>${sheetFold}<path d="M8 12h7M8 16h4.5"/>`,
  ic_message: `<path d="M8 3h9.5a2 2 0 0 1 2 2v12.5"/><path d="M6 6.3h7.5a2 2 0 0 1 2 2v10.5a2 2 0 0 1-2 2H6a2 2 0 0 1-2-2V8.3a2 2 0 0 1 2-2ZM7.3 11h5M7.3 14.5h5"/>`,
  ic_transfer: `<path d="M3.5 8.5h17M16 4l4.5 4.5M20.5 15.5h-17M8 20l-4.5-4.5"/>`,

  // chat and files
  ic_chat_black: small(`<path d="${bubble}"/>`, { width: 2.4 }),
  ic_chat_bubble: `<path d="${bubble}"/>${dot(8, 11.5, 1.3)}${dot(12, 11.5, 1.3)}${dot(16, 11.5, 1.3)}`,
  ic_phone: `<path d="M8.2 3.5H5.5a2 2 0 0 0-2 2.2c.7 8 6.8 14.1 14.8 14.8a2 2 0 0 0 2.2-2v-2.7a1.5 1.5 0 0 0-1.1-1.4l-3-.8a1.5 1.5 0 0 0-1.5.4l-1.3 1.4a13.5 13.5 0 0 1-5-5L10 9.1a1.5 1.5 0 0 0 .4-1.5l-.8-3a1.5 1.5 0 0 0-1.4-1.1Z"/>`,
  ic_send: `<path d="M12 20.5v-17M5 10.5l7-7 7 7"/>`,
  ic_plane: `<path d="${plane}M10.2 13.3l10.3-9.8"/>`,
  ic_pinned: {
    body: `${solid("M9 3.5h6.5l-.8 6 3.3 3.8v1.7H6.5v-1.7L9.8 9.5 9 3.5Z")}<path d="M12.2 15v6.5"/>`,
    ink: grey,
    size: 20,
  },
  ic_bill: `${receipt}<path d="M8.5 8h7M8.5 11.5h7M8.5 15h4"/>`,
  ic_pdf: `<path d="${sheet}"/>${sheetFold}<path d="M11.5 11v6M9 14.7l2.5 2.5 2.5-2.5"/>`,
  ic_photocamera: large(`<path d="${camera}"/><circle cx="12" cy="13" r="3.8"/>`),
  ic_videocam: large(`<rect x="2.5" y="6" width="13" height="12" rx="2"/><path d="m15.5 10.8 6-3.3v9l-6-3.3"/>`),
  ic_gallery: large(
    `<rect x="3" y="4" width="18" height="16" rx="2"/><circle cx="8.3" cy="9" r="1.8"/><path d="m3.3 17.5 5-4.5 3.7 3.3 4.5-4.8 4.3 4.5"/>`,
  ),
  ic_filemanager: large(
    `<path d="M4.5 5h4.7c.5 0 1 .2 1.4.6L12.5 7.5h7a2 2 0 0 1 2 2v8a2 2 0 0 1-2 2h-15a2 2 0 0 1-2-2V7a2 2 0 0 1 2-2ZM2.5 11h19"/>`,
  ),
  ic_ad_add_photo: large(
    `<path d="M14 4H9.9c-.5 0-.9.3-1.2.7L7.2 7H4.5a2 2 0 0 0-2 2v8.5a2 2 0 0 0 2 2h15a2 2 0 0 0 2-2V11M18.5 2.8v6M15.5 5.8h6"/><circle cx="12" cy="13" r="3.8"/>`,
    { ink: blue },
  ),
  ic_ad_add_photo_bold: `<path d="M14 4H9.9c-.5 0-.9.3-1.2.7L7.2 7H4.5a2 2 0 0 0-2 2v8.5a2 2 0 0 0 2 2h15a2 2 0 0 0 2-2V11M18.5 2.5v6M15.5 5.5h6"/><circle cx="12" cy="13" r="3.8"/>`,
  ic_play: { body: solid("M7 4.5v15l12.5-7.5L7 4.5Z"), size: 20 },
  ic_play_big: { body: solid("M7 4.5v15l12.5-7.5L7 4.5Z"), ink: white, size: 32 },

  // services and notes that keep their own colours
  ic_box: duo(
    `${ground(`<path d="m12 2.5 8.5 4.7L12 12 3.5 7.2Z"/>`, mint)}${ground(`<path d="M12 12l8.5-4.8v9.6L12 21.5Z"/>`)}<path d="m12 2.5 8.5 4.7v9.6L12 21.5l-8.5-4.7V7.2L12 2.5ZM3.7 7.3 12 12l8.3-4.7M12 12v9.3M7.7 4.9l8.3 4.7"/>`,
  ),
  ic_trade_in: duo(
    `${ground(`<path d="M3.5 11h17v5h-17z"/>`)}<path d="m5.5 11.2 1.2-2.9c.3-.6.8-1 1.5-1h7.6c.7 0 1.2.4 1.5 1l1.2 2.9M4.8 11.2h14.4a1.5 1.5 0 0 1 1.5 1.5v3.6H3.3v-3.6a1.5 1.5 0 0 1 1.5-1.5Z"/>${dot(7, 13.8, 1)}${dot(17, 13.8, 1)}<path d="M7 4.3h10L14.7 2M17 19.7H7L9.3 22" stroke="${teal}"/>`,
  ),
  ic_safeDeal: duo(
    `${ground(`<path d="${sheet}"/>`)}<path d="M18.5 9.5V7.1l-4.3-4.3H6.5a2 2 0 0 0-2 2v14.4a2 2 0 0 0 2 2H10M8 8.5h4M8 12h3"/><rect x="12.5" y="14.5" width="9" height="7" rx="1.5" fill="${mint}"/><path d="M14.5 14.5v-1.3a2.5 2.5 0 0 1 5 0v1.3M17 17.5v1"/>`,
  ),
  ic_shield_machine: duo(
    `${ground(`<path d="${shield}"/>`)}<path d="${shield}"/><path d="m8.3 11.5.8-2c.2-.5.6-.8 1.1-.8h3.6c.5 0 .9.3 1.1.8l.8 2M7.7 11.5h8.6v3.2H7.7Z" fill="#fff"/>`,
  ),
  img_inspection: duo(
    `${ground(`<path d="M3 10h15v6H3z"/>`)}<path d="m4.8 10.2 1.2-3c.3-.7.8-1.1 1.5-1.1h6c.7 0 1.2.4 1.5 1.1l1.2 3M11 16H2.8v-4.3A1.5 1.5 0 0 1 4.3 10.2h12.4M4.8 16v2"/>${dot(6, 13, 1)}<circle cx="16.3" cy="15.5" r="4" fill="${mint}"/><path d="m19.3 18.5 2.5 2.5"/>`,
  ),
  ic_free: duo(
    `${ground(`<path d="M4.5 11.5h15V21h-15z"/>`)}${ground(`<path d="M3 7.5h18v4H3z"/>`, mint)}<path d="M4.5 11.5V20a1 1 0 0 0 1 1h13a1 1 0 0 0 1-1v-8.5M3 7.5h18v4H3ZM12 7.5V21M12 7.5S10.8 3 8.2 3a2.2 2.2 0 0 0 0 4.5M12 7.5S13.2 3 15.8 3a2.2 2.2 0 0 1 0 4.5"/>`,
  ),
  ic_dvs: duo(
    `${ground(`<path d="M6.5 8.5h2.3l1.5-1.7h5L17 8.5v7l-2 3H8.8l-2.3-2.7Z"/>`)}<path d="M6.5 8.5h2.3l1.5-1.7h5L17 8.5v2h1.8v-2H21v9h-2.2v-2H17l-2 3H8.8l-2.3-2.7h-2v-5.6h2V8.5ZM12.8 6.8V4M9.8 4h6M2.5 10v6.5"/>`,
  ),
  ic_calendar: duo(
    `${ground(`<rect x="3.5" y="4.8" width="17" height="16" rx="2.5"/>`, white)}${ground(`<path d="M3.5 9.8V7.3A2.5 2.5 0 0 1 6 4.8h12a2.5 2.5 0 0 1 2.5 2.5v2.5Z"/>`)}${calendar}<path d="m8.8 15 2.2 2.2 4.2-4.5" stroke="${teal}"/>`,
  ),
  img_guarantee: duo(
    `${ground(`<path d="m7.5 13.5-2.3 7.7 3.6-1.2 2.2 2 1-3 1 3 2.2-2 3.6 1.2-2.3-7.7Z"/>`, mint)}<path d="m7.3 14-2.1 7.2 3.6-1.2 2.2 2 1-3 1 3 2.2-2 3.6 1.2-2.1-7.2"/><circle cx="12" cy="9" r="6.7" fill="${soft}"/><path d="m9 9.2 2.2 2.2L15 7"/>`,
    { size: 36, width: 1.5 },
  ),
  "vinForm/ic_vin_key": { body: key, ink: grey, size: 24 },
  "vinForm/vin_key_ok": { body: key, ink: green, size: 24 },
  "toolTip/question": { body: `${circle}${question}`, ink: grey, size: 14 },
  "vinForm/vin_question": { body: `${circle}${question}`, ink: grey, size: 24 },
  "credit/ic_credit_percent_white": {
    body: `<circle cx="18" cy="18" r="18" fill="${teal}" stroke="none"/><path d="m23 13-10 10"/><circle cx="13.5" cy="13.5" r="2.5"/><circle cx="22.5" cy="22.5" r="2.5"/>`,
    box: "0 0 36 36",
    size: 36,
    ink: white,
    width: 2.4,
  },
};

export const defaults = { box: "0 0 24 24", size: 24, width: 1.8, ink };

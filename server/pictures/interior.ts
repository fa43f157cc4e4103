/**
 * Builds a car's interior as SVG text in which the shapes are fixed and only the colours vary. The
 * name picks a trim, whose colours go into gradients and into the stitching of the seats. The vent
 * and seat helpers return fragments that refer to those gradients by id, so they work only inside
 * the document that drawInterior puts together. Later shapes cover earlier ones, which makes the
 * order from the windscreen to the seats part of the drawing.
 */
const WIDTH = 600;
/**
 * The two sizes reach only the svg element. The shapes are written out for 600 by 400, so other
 * values here would crop the drawing or leave a margin, not scale it.
 */
const HEIGHT = 400;

/**
 * The position in this list is the number in the address, so a new trim belongs at the end:
 * inserted earlier, it would change the pictures of those after it.
 */
const TRIMS = [
  { seat: "#3a3d42", seam: "#8d9299", panel: "#24272b", accent: "#b9bec5" },
  { seat: "#7a5a42", seam: "#d8b894", panel: "#26221f", accent: "#c9a57e" },
  { seat: "#c9c2b6", seam: "#8e877b", panel: "#2b2d30", accent: "#a7adb5" },
];

/**
 * x and y are the upper left corner: vent(18, 190) spans 18 to 80, with slats from 23 to 75 at
 * heights 197 and 203.
 */
const vent = (x: number, y: number) => `
  <rect x="${x}" y="${y}" width="62" height="20" rx="5" fill="#0d0e10" stroke="url(#accent)" stroke-width="1.5"/>
  <path d="M${x + 5} ${y + 7}h52M${x + 5} ${y + 13}h52" stroke="#3b3f45" stroke-width="1.6"/>`;

/**
 * Only x can move, because the backrest stands on the picture's lower edge at 400. It is 156 wide
 * there, so seat(80, seam) reaches 236 and its middle, 158, lines up with the steering wheel.
 */
const seat = (x: number, seam: string) => `
  <path d="M${x} 400C${x - 4} 340 ${x + 8} 292 ${x + 30} 284h96c22 8 34 56 30 116Z" fill="url(#seat)"/>
  <path d="M${x + 32} 400c-2-50 2-88 12-98h68c10 10 14 48 12 98" fill="none" stroke="${seam}" stroke-width="1.6" stroke-dasharray="4 3" opacity=".7"/>
  <rect x="${x + 42}" y="236" width="72" height="46" rx="16" fill="url(#seat)"/>
  <path d="M${x + 62} 282v10M${x + 94} 282v10" stroke="#8d939b" stroke-width="4"/>`;

/** The front seats and the dashboard, seen from the back row; the name is the number of the trim. */
export function drawInterior(name: string): string {
  // Name "2" reads index 1. An index outside the list, or NaN from a name that is no number, takes
  // the fallback, without which the destructuring would throw. The colour is renamed to cover
  // because seat must still mean the helper called below.
  const { seat: cover, seam, panel, accent } = TRIMS[Number(name) - 1] ?? { seat: "", seam: "", panel: "", accent: "" };
  // The sky's stops at .62 and .64 almost touch, which draws a horizon instead of a soft blend.
  // The shade comes last so that it darkens the edges of everything before it.
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${WIDTH}" height="${HEIGHT}" viewBox="0 0 ${WIDTH} ${HEIGHT}">
<defs>
  <linearGradient id="sky" x2="0" y2="1"><stop stop-color="#cfdde8"/><stop offset=".62" stop-color="#eef3f6"/><stop offset=".64" stop-color="#a9b1b6"/><stop offset="1" stop-color="#8b9298"/></linearGradient>
  <linearGradient id="panel" x2="0" y2="1"><stop stop-color="#4a4e54"/><stop offset=".12" stop-color="${panel}"/><stop offset="1" stop-color="#0e0f11"/></linearGradient>
  <linearGradient id="accent"><stop stop-color="${accent}" stop-opacity=".5"/><stop offset=".5" stop-color="#fff"/><stop offset="1" stop-color="${accent}"/></linearGradient>
  <linearGradient id="seat" x2="0" y2="1"><stop stop-color="${cover}"/><stop offset="1" stop-color="${cover}" stop-opacity=".75"/></linearGradient>
  <linearGradient id="screen" x2="1" y2="1"><stop stop-color="#11344f"/><stop offset="1" stop-color="#0a1118"/></linearGradient>
  <radialGradient id="shade" cy=".4" r=".75"><stop offset=".6" stop-opacity="0"/><stop offset="1" stop-opacity=".45"/></radialGradient>
</defs>
<rect width="600" height="400" fill="#17191c"/>
<path d="M62 34Q300 8 538 34L574 172H26Z" fill="url(#sky)"/>
<path d="M0 0h600v40Q300 4 0 40Z" fill="#d7d5d0"/>
<path d="M0 30 62 34 26 172 0 190Z" fill="#2a2d31"/><path d="M600 30l-62 4 36 138 26 18Z" fill="#2a2d31"/>
<rect x="262" y="24" width="78" height="25" rx="9" fill="#15171a"/><rect x="267" y="28" width="68" height="17" rx="6" fill="#9fb0bc"/>
<path d="M0 176Q120 146 300 152T600 176V330H0Z" fill="url(#panel)"/>
<path d="M0 222Q300 200 600 222v5Q300 205 0 227Z" fill="url(#accent)" opacity=".8"/>
${vent(18, 190)}${vent(520, 190)}
<path d="M94 176q64-30 128 0v32H94Z" fill="#0c0d0f"/>
<g fill="none" stroke-width="3"><circle cx="132" cy="186" r="17" stroke="#6f7b86"/><circle cx="184" cy="186" r="17" stroke="#6f7b86"/><path d="M132 186l-9-9M184 186l10-6" stroke="#e2574c"/></g>
<rect x="236" y="160" width="142" height="76" rx="7" fill="#08090b" stroke="#565c63" stroke-width="1.5"/>
<rect x="242" y="166" width="130" height="64" rx="4" fill="url(#screen)"/>
<path d="M244 216q26-30 50-18t34-22 42-6" fill="none" stroke="#4fb7e8" stroke-width="3.5"/><circle cx="328" cy="176" r="5" fill="#fff"/>
${vent(240, 243)}${vent(312, 243)}
<g fill="#1a1c1f" stroke="url(#accent)"><circle cx="256" cy="284" r="11"/><circle cx="358" cy="284" r="11"/></g><rect x="278" y="276" width="58" height="16" rx="4" fill="#0b0c0e"/>
<path d="M262 302h92l16 98H246Z" fill="#1b1d20"/><rect x="290" y="316" width="36" height="58" rx="10" fill="#0c0d0f" stroke="url(#accent)"/>
<path d="M308 352v-22" stroke="#9aa0a7" stroke-width="6"/><rect x="297" y="312" width="22" height="25" rx="9" fill="#2c2f34" stroke="#a2a8af"/>
<g fill="none"><ellipse cx="158" cy="232" rx="74" ry="70" stroke="#0a0b0c" stroke-width="17"/><ellipse cx="158" cy="231" rx="77" ry="73" stroke="#4d5157" stroke-width="2"/></g>
<path d="M90 224h44q24-12 48 0h44v16l-40 8-14 50h-28l-14-50-40-8Z" fill="#141618"/><circle cx="158" cy="236" r="22" fill="#202327" stroke="#43474d"/><circle cx="158" cy="236" r="7" fill="url(#accent)"/>
<path d="M100 232h22M194 232h22" stroke="#8e959d" stroke-width="3"/>
${seat(80, seam)}${seat(366, seam)}
<rect width="600" height="400" fill="url(#shade)"/>
</svg>`;
}

// Lines of a drawing on a field of 48 by 48.
const LINES: Record<string, string> = {
  bolt: "M27 8 13 27h10l-2 13 14-19H25Z",
  car: "M8 30v-5l5-2 5-8h13l6 8 4 2v5ZM14 30a4 4 0 0 0 8 0M28 30a4 4 0 0 0 8 0M18 23h16",
  chat: "M10 12h28v20H22l-8 7v-7h-4ZM17 20h14M17 26h9",
  check: "M10 25 20 35 39 14",
  document: "M13 8h16l7 7v25H13ZM29 8v7h7M18 22h13M18 28h13M18 34h8",
  handshake: "M8 18l8-4 8 4 8-4 8 4v12l-6 2-8 6-4-2-4 2-10-8-0-12M24 18l-6 7 4 2 5-4 8 8",
  key: "M21 21a7 7 0 1 0-4 6l4 0 3 3h4v4h4v4h6v-6L23 20",
  megaphone: "M10 20v8h6l14 8V12L16 20ZM16 28l3 10h5l-3-9M35 19a7 7 0 0 1 0 10",
  percent: "M13 35 35 13M16 20a4 4 0 1 0 0-8 4 4 0 0 0 0 8ZM32 36a4 4 0 1 0 0-8 4 4 0 0 0 0 8Z",
  search: "M21 33a12 12 0 1 0 0-24 12 12 0 0 0 0 24ZM30 30l10 10",
  shield: "M24 7l14 5v11c0 9-6 15-14 18-8-3-14-9-14-18V12ZM18 24l5 5 8-10",
  truck: "M6 13h22v20H6ZM28 20h8l6 7v6H28M12 33a4 4 0 0 0 8 0M30 33a4 4 0 0 0 8 0",
  wallet: "M8 14h28v6h4v18H8ZM8 14l22-6v6M36 27a2 2 0 1 0 .1 0",
};

/**
 * Wraps the named outline in a finished SVG. For an unlisted name the && hands on the undefined
 * from the table, which draw in index.ts returns in place of a picture.
 */
export function drawIcon(name: string): string | undefined {
  const lines = LINES[name];
  // The scale shrinks the field from 48 to 38.4 units, and the shift of 4.8 keeps it centred: 24 *
  // 0.8 + 4.8 is 24 again. The stroke shrinks with it, from 3 to 2.4 units, which the size of 96
  // for 48 units doubles to 4.8 pixels.
  return (
    lines &&
    `<svg xmlns="http://www.w3.org/2000/svg" width="96" height="96" viewBox="0 0 48 48">
<defs><linearGradient id="field" x2="1" y2="1"><stop stop-color="#dff6ef"/><stop offset="1" stop-color="#cfe9f6"/></linearGradient></defs>
<rect width="48" height="48" rx="14" fill="url(#field)"/>
<path transform="translate(4.8 4.8) scale(.8)" d="${lines}" fill="none" stroke="#17877a" stroke-width="3" stroke-linecap="round" stroke-linejoin="round"/>
</svg>`
  );
}

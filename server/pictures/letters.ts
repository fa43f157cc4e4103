import { readdir, readFile } from "node:fs/promises";

const FOLDER = "public/fonts";

async function embed(name: string, weight: number): Promise<string> {
  const file = (await readdir(FOLDER)).find((entry) => entry.startsWith(`${name}.`));
  if (!file) throw new Error(`${FOLDER} has no ${name}`);
  const font = (await readFile(`${FOLDER}/${file}`)).toString("base64");
  return `@font-face{font-family:Letters;font-weight:${weight};src:url(data:font/woff2;base64,${font})}`;
}

let style: Promise<string> | undefined;

/** The app's letters for texts in pictures, as the family "Letters": a picture sees no fonts but its own. */
export function letters(): Promise<string> {
  style ??= Promise.all([embed("DORoraZura-Regular", 400), embed("DORoraZura-Bold", 700)]).then(
    (faces) => `<style>${faces.join("")}</style>`,
  );
  return style;
}

import { findSlide } from "../data/content/stories";
import { letters } from "./letters";
import { type DrawPhoto, SCENES } from "./scenes";

const NAME = /^(\w+)-(\d)$/;
const VIEWS = ["front", "side", "rear"];

/** A phone shows the middle of the picture: long ones cut its sides, short ones its top and bottom. */
const WIDTH = 750;
const HEIGHT = 1334;
const LEFT = 104;
const TITLE = { top: 340, size: 56, step: 66, letters: 17 };
const TEXT = { gap: 20, size: 32, step: 44, letters: 30 };

const toXml = (text: string) => text.replace(/[&<>]/g, (sign) => `&#${sign.charCodeAt(0)};`);

function toLines(text: string, letters: number): string[] {
  const lines = [""];
  for (const word of text.split(" ")) {
    const line = `${lines.at(-1)} ${word}`.trim();
    if (line.length <= letters) lines[lines.length - 1] = line;
    else lines.push(word);
  }
  return lines.filter(Boolean);
}

function write(text: string, top: number, { size, step, letters }: typeof TITLE | typeof TEXT, look: string) {
  const lines = toLines(text, letters);
  const drawn = lines.map((line, row) => `<tspan x="${LEFT}" y="${top + row * step}">${toXml(line)}</tspan>`).join("");
  return {
    drawn: `<text font-family="Letters" font-size="${size}" fill="#fff" ${look}>${drawn}</text>`,
    end: top + lines.length * step,
  };
}

/** One picture of a story, with its words written on it: the app only shows it. */
export async function drawSlide(name: string, drawPhoto: DrawPhoto): Promise<string | undefined> {
  const [, alias = "", number = ""] = NAME.exec(name) ?? [];
  const slide = findSlide(alias, Number(number));
  const scene = SCENES[alias];
  if (!slide || !scene) return undefined;

  const place = Number(number) - 1;
  const view = VIEWS[place % VIEWS.length];
  const photo = Buffer.from(await drawPhoto(scene.photo.replace(/(front|side|rear)/, view))).toString("base64");
  const title = write(slide.title, TITLE.top, TITLE, 'font-weight="700"');
  const text = write(slide.description, title.end + TEXT.gap - TEXT.step / 2, TEXT, 'opacity=".92"');
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${WIDTH}" height="${HEIGHT}" viewBox="0 0 ${WIDTH} ${HEIGHT}">${await letters()}
<defs><linearGradient id="ground" x2=".6" y2="1"><stop offset=".4" stop-color="${scene.colours[0]}"/><stop offset="1" stop-color="${scene.colours[1]}"/></linearGradient>
<linearGradient id="ends"><stop stop-color="#000"/><stop offset=".07" stop-color="#fff"/><stop offset=".93" stop-color="#fff"/><stop offset="1" stop-color="#000"/></linearGradient>
<mask id="soft"><rect x="55" y="640" width="640" height="427" fill="url(#ends)"/></mask></defs>
<rect width="${WIDTH}" height="${HEIGHT}" fill="url(#ground)"/>
<circle cx="${place % 2 ? 140 : 610}" cy="880" r="470" fill="#fff" opacity=".14"/>
${title.drawn}
${text.drawn}
<image mask="url(#soft)" x="55" y="640" width="640" height="427" href="data:image/png;base64,${photo}"/>
</svg>`;
}

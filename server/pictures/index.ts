import { nameCover } from "./cover";
import { drawIcon } from "./icons";
import { drawInterior } from "./interior";
import { drawScene, SCENES } from "./scenes";
import { drawSlide } from "./slides";
import { createStudio } from "./studio";

const PICTURE = /^\/pictures\/(\w+)\/([\w-]+)\.(png|svg)$/;
const PHOTO = /^[A-Z]+-[A-Z_]+-[123]-(front|side|rear)$/;

/** Data names its own addresses without a host; answers name the host by which the caller reached the server. */
export function withOrigin(json: string, origin: string): string {
  return json.replace(/"(?=\/(pictures|uploads|site)\/)/g, `"${origin}`);
}

export function createPictures() {
  const { drawPhoto, prepare } = createStudio();

  return {
    async draw(pathname: string): Promise<{ type: string; content: Uint8Array | string } | undefined> {
      const [, kind = "", name = ""] = PICTURE.exec(pathname) ?? [];
      if (kind === "cars" && PHOTO.test(name)) return { type: "image/png", content: await drawPhoto(name) };
      const cover = kind === "covers" && SCENES[name];
      if (cover) return { type: "image/png", content: await drawPhoto(nameCover(cover.colours, cover.photo)) };
      const draw: Record<string, () => string | undefined | Promise<string | undefined>> = {
        icons: () => drawIcon(name),
        interiors: () => drawInterior(name),
        slides: () => drawSlide(name, drawPhoto),
      };
      const content = await (draw[kind] ?? (() => drawScene(kind, name, drawPhoto)))();
      return content === undefined ? undefined : { type: "image/svg+xml; charset=utf-8", content };
    },

    /** Draws the photos of these addresses before anybody asks for them. */
    prepare(addresses: string[]) {
      // Sorted, cars of one build follow each other: they share most of the work.
      return prepare(new Set(addresses.flatMap((address) => PICTURE.exec(address)?.[2] ?? []).sort()));
    },
  };
}

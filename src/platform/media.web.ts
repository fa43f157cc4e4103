import { encodeLater } from "./browser/encode";
import { withUsualEnding } from "./fileName";
import type { Media, MediaAsset, MediaType } from "./types";

/** Those that the app takes: one of another kind would keep out all that were chosen with it. */
const PHOTOS = "image/jpeg,image/png,image/bmp,image/gif";
const ACCEPTED: Record<MediaType, string> = { photo: PHOTOS, video: "video/*", mixed: `${PHOTOS},video/*` };

type PickerSettings = Partial<Pick<HTMLInputElement, "accept" | "capture" | "multiple">>;

/** Resolves to an empty list when the user cancels. */
const pick = (settings: PickerSettings): Promise<File[]> =>
  new Promise((resolve) => {
    const input = Object.assign(document.createElement("input"), { type: "file", ...settings });
    // Some browsers need the element in the document to open the picker, or to fire its events.
    input.style.display = "none";
    document.body.append(input);
    const finish = (): void => {
      input.remove();
      resolve(Array.from(input.files ?? []));
    };
    input.addEventListener("change", finish);
    input.addEventListener("cancel", finish);
    input.click();
  });

/** Resolves to an empty record for a file that the browser can't decode, which can still be uploaded. */
const measure = (uri: string, type: string): Promise<Pick<MediaAsset, "width" | "height">> =>
  new Promise((resolve) => {
    if (type.startsWith("video/")) {
      const video = document.createElement("video");
      video.preload = "metadata";
      video.onloadedmetadata = () => resolve({ width: video.videoWidth, height: video.videoHeight });
      video.onerror = () => resolve({});
      video.src = uri;
    } else {
      const image = new Image();
      image.onload = () => resolve({ width: image.naturalWidth, height: image.naturalHeight });
      image.onerror = () => resolve({});
      image.src = uri;
    }
  });

const toAsset = async (file: File, quality: number): Promise<MediaAsset> => {
  const uri = URL.createObjectURL(file);
  if (file.type === "image/jpeg") encodeLater(uri, quality);
  const size = await measure(uri, file.type);
  return { uri, type: file.type, fileName: withUsualEnding(file.name), fileSize: file.size, ...size };
};

const pickMedia = async (settings: PickerSettings, limit: number, quality: number) => {
  const picked = await pick(settings);
  if (picked.length === 0) return { didCancel: true };
  const taken = picked.slice(0, limit || undefined);
  const assets = await Promise.all(taken.map((file) => toAsset(file, quality)));
  return { assets, leftOut: picked.length - taken.length };
};

export const media: Media = {
  camera: ({ mediaType, quality }) => pickMedia({ accept: ACCEPTED[mediaType], capture: "environment" }, 1, quality),
  findLost: async () => undefined,
  /** As on phones, 0 means no limit. */
  gallery: ({ mediaType, selectionLimit, quality }) =>
    pickMedia({ accept: ACCEPTED[mediaType], multiple: selectionLimit !== 1 }, selectionLimit, quality),
  async document() {
    const [file] = await pick({});
    if (!file) throw new Error("User canceled document picker");
    return { name: withUsualEnding(file.name), uri: URL.createObjectURL(file), type: file.type, size: file.size };
  },
};

/** Photos to be encoded anew before they are sent, as phones do it, by their address. */
const qualities = new Map<string, number>();

export const encodeLater = (address: string, quality: number) => void qualities.set(address, quality);

/** Browsers on phones draw nothing on more. */
const MOST_PIXELS = 16_000_000;

/** Gives back the photo itself where that is smaller, or can't be read. */
export async function encode(address: string, photo: Blob): Promise<Blob> {
  const quality = qualities.get(address);
  if (!quality) return photo;
  try {
    const picture = await createImageBitmap(photo);
    const scale = Math.min(1, Math.sqrt(MOST_PIXELS / (picture.width * picture.height)));
    const [width, height] = [picture.width, picture.height].map((length) => Math.round(length * scale));
    const canvas = Object.assign(document.createElement("canvas"), { width, height });
    canvas.getContext("2d")?.drawImage(picture, 0, 0, width, height);
    picture.close();
    const encoded = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, "image/jpeg", quality));
    return encoded && encoded.size < photo.size ? encoded : photo;
  } catch {
    return photo;
  }
}

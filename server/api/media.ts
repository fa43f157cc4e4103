import { randomUUID } from "node:crypto";
import { extname } from "node:path";
import { type Call, type Family, personal } from "../endpoint";
import { oneOf } from "../input";
import { Refusal } from "../refusal";

const form = { type: oneOf("formData") };

function keep({ files, world }: Call) {
  const [file, ...others] = files;
  if (file?.field !== "file" || others.length > 0 || file.bytes.length === 0 || file.name.includes(" ")) {
    throw new Refusal(400, "InvalidRequest", "the form needs one file, without blanks in its name");
  }
  const name = randomUUID() + extname(file.name).replace(/[^.\w]/g, "");
  world.uploads.set(name, file);
  return { url: `/uploads/${name}`, name, file };
}

export const media: Family = {
  "/media/uploadFile": personal(form, (_input, _account, call) => {
    const { url, name, file } = keep(call);
    return { url, mime_type: file.type, filename: name, client_filename: file.name };
  }),
  "/media/uploadImage": personal(form, (_input, _account, call) => {
    const { url, name, file } = keep(call);
    if (!file.type.startsWith("image/")) throw new Refusal(415, "UnsupportedMediaType", file.type);
    return { urls: { url_original: url, url_preview: url }, filename: name };
  }),
};

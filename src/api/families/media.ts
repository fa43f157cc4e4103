import { record, text } from "@/library/Utils/shapes";
import type { FormFields } from "@/platform/types";
import { Platform } from "@/services/Platform";
import { answering, bearer, type Endpoint } from "../endpoint";
import { ImageUrls } from "../records";
import { request } from "../request";

interface MediaUpload {
  uri: string;
  fileType: string;
  properties: { name?: string; fileSize?: number };
  onProgress?(part: number): void;
}

const toForm = ({ uri, fileType, onProgress, properties: { name, fileSize } }: MediaUpload): FormFields => ({
  type: "formData",
  file: {
    name: (name || String(fileSize ?? 0)).replaceAll(" ", "_"),
    type: fileType,
    size: fileSize,
    onProgress,
    uri: Platform.PlatformType.isIos ? uri.replace("file://", "") : uri,
  },
});

const upload =
  (path: string): Endpoint<{ file: MediaUpload }, unknown> =>
  async ({ UrlHost, tokenKavo, file }) =>
    request(UrlHost + path, {
      method: "POST",
      headers: { "Content-Type": "multipart/form-data", ...bearer(tokenKavo) },
      body: toForm(file),
    });

export const uploadFile = answering(
  record({ url: text }, { mime_type: text, filename: text, client_filename: text }),
  upload("/media/uploadFile"),
);

export const uploadImage = answering(record({ urls: ImageUrls }, { filename: text }), upload("/media/uploadImage"));

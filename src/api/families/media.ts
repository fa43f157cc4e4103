import type { FormFields } from "@/platform/types";
import { Platform } from "@/services/Platform";
import { bearer, type Endpoint } from "../endpoint";
import type { ImageUrls } from "../records";
import { request } from "../request";

interface MediaUpload {
  uri: string;
  fileType: string;
  properties: { name?: string; fileSize?: number };
}

const toForm = ({ uri, fileType, properties: { name, fileSize } }: MediaUpload): FormFields => ({
  type: "formData",
  file: {
    name: (name || String(fileSize ?? 0)).replaceAll(" ", "_"),
    type: fileType,
    size: fileSize,
    uri: Platform.PlatformType.isIos ? uri.replace("file://", "") : uri,
  },
});

const upload =
  <Answer>(path: string): Endpoint<{ file: MediaUpload }, Answer> =>
  async ({ UrlHost, tokenKavo, file }) =>
    request<Answer>(UrlHost + path, {
      method: "POST",
      headers: { "Content-Type": "multipart/form-data", ...bearer(tokenKavo) },
      body: toForm(file),
    });

export const uploadFile = upload<{ url: string; mime_type?: string; filename?: string; client_filename?: string }>(
  "/media/uploadFile",
);

export const uploadImage = upload<{ urls: ImageUrls; filename?: string }>("/media/uploadImage");

import { Directory, File, Paths, UploadType } from "expo-file-system";
import { fileNameOf } from "./fileName";
import { fileAt } from "./files";
import type { FilePart, FormFields, FormRequest, PlainResponse } from "./types";
import { uuid4 } from "./uuid";

/** The name stands in quotes in the form. */
const nameIn = (name: string) => fileNameOf(name).replaceAll('"', "'");

/**
 * Sends a form with one file, which the system reads from the disk while it sends it: `fetch` would hold a long video
 * in memory three times, and escape the letters of its name.
 */
export async function sendForm(
  url: string,
  { headers, signal }: FormRequest,
  fields: FormFields,
): Promise<PlainResponse> {
  const parameters: Record<string, string> = {};
  let upload: (Omit<FilePart, "type" | "size"> & { fieldName: string; mimeType: string }) | undefined;
  for (const [fieldName, field] of Object.entries(fields)) {
    if (typeof field === "string") parameters[fieldName] = field;
    else upload = { ...field, fieldName, mimeType: field.type, name: nameIn(field.name) };
  }
  if (!upload) throw new Error("A form without a file");
  const { fieldName, uri, mimeType, name, onProgress } = upload;

  // The form takes the name from the file itself, and a picked one has that of a temporary copy.
  const folder = new Directory(Paths.cache, "uploads", uuid4());
  folder.create({ intermediates: true });
  try {
    const file = new File(folder, name);
    await fileAt(uri).copy(file);
    const answer = await file.upload(url, {
      uploadType: UploadType.MULTIPART,
      sessionType: "foreground",
      fieldName,
      mimeType,
      parameters,
      headers,
      signal,
      onProgress: ({ bytesSent, totalBytes }) => onProgress?.(bytesSent / totalBytes),
    });
    const { status, body } = answer;
    return { status, statusText: "", url, headers: new Headers(answer.headers), text: async () => body };
  } finally {
    folder.delete();
  }
}

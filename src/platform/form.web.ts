import { openPart } from "./files.web";
import type { FilePart, FormFields, FormRequest, PlainResponse } from "./types";

/** `fetch` doesn't tell how much of a form has left. */
const sendAndTell = (
  url: string,
  { method, headers, signal }: FormRequest,
  body: FormData,
  onProgress: NonNullable<FilePart["onProgress"]>,
): Promise<PlainResponse> =>
  new Promise((resolve, reject) => {
    signal.throwIfAborted();
    const request = new XMLHttpRequest();
    request.open(method, url);
    for (const [name, value] of Object.entries(headers)) request.setRequestHeader(name, value);
    signal.addEventListener("abort", () => request.abort());
    request.upload.onprogress = ({ loaded, total }) => onProgress(loaded / total);
    request.onload = () => {
      const answered = new Headers();
      for (const line of request.getAllResponseHeaders().trim().split("\r\n")) {
        const end = line.indexOf(":");
        if (end > 0) answered.append(line.slice(0, end), line.slice(end + 1).trim());
      }
      const { status, statusText, responseText, responseURL } = request;
      resolve({ status, statusText, url: responseURL, headers: answered, text: async () => responseText });
    };
    request.onerror = () => reject(new TypeError("The form could not be sent"));
    request.onabort = () => reject(new DOMException("The form was given up", "AbortError"));
    request.send(body);
  });

export async function sendForm(url: string, request: FormRequest, fields: FormFields): Promise<PlainResponse> {
  const body = new FormData();
  let onProgress: FilePart["onProgress"];
  for (const [name, field] of Object.entries(fields)) {
    if (typeof field === "string") body.append(name, field);
    else {
      body.append(name, await openPart(field), field.name);
      onProgress = field.onProgress;
    }
  }
  return onProgress ? sendAndTell(url, request, body, onProgress) : fetch(url, { ...request, body });
}

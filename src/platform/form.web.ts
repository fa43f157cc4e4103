import { openPart } from "./files.web";
import type { FormFields, FormRequest, PlainResponse } from "./types";

export async function sendForm(url: string, request: FormRequest, fields: FormFields): Promise<PlainResponse> {
  const body = new FormData();
  for (const [name, field] of Object.entries(fields)) {
    if (typeof field === "string") body.append(name, field);
    else body.append(name, await openPart(field), field.name);
  }
  return fetch(url, { ...request, body });
}

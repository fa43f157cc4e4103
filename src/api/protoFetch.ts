import { type RequestOptions, request } from "./request";
import type { RequestSuccess } from "./result";

export interface ProtoRequest extends Omit<RequestOptions, "body"> {
  data?: unknown;
}

/** How the generated clients reach the server: a failed result is raised. */
export async function protoFetch(
  url: string,
  { data, method = "POST", ...others }: ProtoRequest,
): Promise<RequestSuccess<unknown>> {
  const result = await request(url, { ...others, method, body: data ? JSON.stringify(data) : undefined });
  if (result.ok) return result;
  throw result;
}

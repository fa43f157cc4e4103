import { contentTypeOf } from "./commonHeaders";
import { startStand } from "./start";

/** What every call of the app carries. */
export const COMMON_HEADERS = {
  Accept: "application/json",
  "Content-Type": "application/json",
  "Cache-Control": "no-store",
  "X-App": "rn-vlora",
  "X-App-Version": "2450",
  "X-Device-Id": "1",
  "X-Device-Type": "android",
  "X-Session-Id": "session-1",
};

/** What a person reads in the picture. */
export const readCaptcha = (content: string) => {
  const drawing = Buffer.from(content.split(",")[1] ?? "", "base64").toString();
  return [...drawing.matchAll(/<text[^>]*>(\d)/g)].map(([, digit]) => digit).join("");
};

export async function startForTest(folder = "no-such-folder") {
  const { address, close } = await startStand({ folder, port: 0 });

  async function control(method: string, name: string, body?: unknown) {
    const answer = await fetch(`${address}/_stand/${name}`, {
      method,
      body: body === undefined ? undefined : JSON.stringify(body),
    });
    return answer.json();
  }

  /** Posts as the app does and unwraps the answer. */
  async function post(path: string, body: unknown = {}, headers: Record<string, string> = COMMON_HEADERS) {
    const answer = await fetch(address + path, {
      method: "POST",
      headers: { ...headers, "Content-Type": contentTypeOf(path) },
      body: JSON.stringify(body),
    });
    const { data } = await answer.json();
    return { status: answer.status, data: data?.data, details: data, error: data?.errors?.[0] };
  }

  /** Signs in with the code that the phone got, and posts with that user's token. */
  async function signIn(phone: string) {
    const { data: login } = await post("/auth/startAuthSessionByPhoneV4", { phone });
    const code = Number((await control("GET", "codes"))[phone]);
    const { data } = await post("/auth/getTokenByPhoneCodeV2", { code, session_id: login.session_id, device_id: "1" });
    const headers = { ...COMMON_HEADERS, Authorization: `Bearer ${data.jwt}` };
    return { ...data, headers, post: (path: string, body: unknown = {}) => post(path, body, headers) };
  }

  return { address, close, control, post, signIn };
}

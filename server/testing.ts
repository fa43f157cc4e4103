import { startStand } from "./start";

/** What every call of the app carries. */
export const COMMON_HEADERS = {
  Accept: "application/json",
  "Cache-Control": "no-store",
  "X-App": "rn-vlora",
  "X-App-Version": "2450",
  "X-Device-Id": "device",
  "X-Device-Type": "android",
  "X-Session-Id": "session-1",
};

export async function startForTest(folder = "no-such-folder") {
  const { address, close } = await startStand({ folder, port: 0 });
  return {
    address,
    close,
    control: async (method: string, name: string, body?: unknown) => {
      const answer = await fetch(`${address}/_stand/${name}`, {
        method,
        body: body === undefined ? undefined : JSON.stringify(body),
      });
      return answer.json();
    },
    /** Posts as the app does and unwraps the answer. */
    post: async (path: string, body: unknown = {}, headers: Record<string, string> = COMMON_HEADERS) => {
      const answer = await fetch(address + path, { method: "POST", headers, body: JSON.stringify(body) });
      const { data } = await answer.json();
      return { status: answer.status, data: data?.data, error: data?.errors?.[0] };
    },
  };
}

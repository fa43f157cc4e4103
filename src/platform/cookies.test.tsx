import { render } from "@testing-library/react";
import { CookieJar, JSDOM } from "jsdom";
import { CookieWriter } from "./CookieWriter";

interface MockPage {
  source: { html: string; baseUrl: string };
  onMessage(): void;
}

/** The store that the phone's web views share. */
const jar = new CookieJar();
const mockOpen = jest.fn(({ source: { html, baseUrl }, onMessage }: MockPage) => {
  new JSDOM(html, {
    url: baseUrl,
    cookieJar: jar,
    runScripts: "dangerously",
    beforeParse: (window) => Object.assign(window, { ReactNativeWebView: { postMessage: onMessage } }),
  });
});
jest.mock("react-native-webview", () => {
  const { useEffect } = jest.requireActual<typeof import("react")>("react");
  return {
    WebView(page: MockPage) {
      useEffect(() => mockOpen(page), []);
      return null;
    },
  };
});
// However long a busy machine takes.
jest.mock("./withTimeout", () => ({ withTimeout: (promise: Promise<void>) => promise }));
const mockRows = new Map<string, string>();
jest.mock("./storage", () => ({
  storage: {
    get: async (key: string) => mockRows.get(key) ?? null,
    set: async (key: string, value: string) => void mockRows.set(key, value),
    remove: async (key: string) => void mockRows.delete(key),
  },
}));

// By its full name: without the ending it would be the browser's version.
const { cookies } = jest.requireActual<typeof import("./cookies")>("./cookies.ts");

const site = "https://velora.example";
const name = "kv_client_j";
const seenBy = (page: string) => jar.getCookieStringSync(page);

// What is drawn lets the tested calls go on, so React mustn't wait for their end.
beforeAll(() => Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false }));
beforeEach(() => {
  jar.removeAllCookiesSync();
  mockRows.clear();
  mockOpen.mockClear();
  render(<CookieWriter />);
});

test("pages of the product's site get the cookie until it is cleared, by its name or by its domain", async () => {
  const cookie = { name, domain: ".velora.example" };
  const clear = [() => cookies.clearByName(site, name), () => cookies.set(site, { ...cookie, value: "" })];
  for (const each of clear) {
    expect(await cookies.set(site, { ...cookie, value: "a.b=" })).toBe(true);
    expect(seenBy("https://client.velora.example/a")).toBe(`${name}=a.b=`);
    expect(await each()).toBe(true);
    expect(seenBy("https://client.velora.example/a")).toBe("");
  }
  const count = mockOpen.mock.calls.length;
  for (const each of clear) await each();
  expect(mockOpen).toHaveBeenCalledTimes(count);
});

test.each([
  ["another site", "https://evil.example", "a"],
  ["a site whose name only ends so", "https://evil-velora.example", "a"],
  ["an unsafe connection", "http://velora.example", "a"],
  ["a value with attributes of its own", site, "a; domain=.example"],
])("%s gets none", async (_what, url, value) => {
  expect(await cookies.set(url, { name, value })).toBe(false);
  expect(mockOpen).not.toHaveBeenCalled();
});

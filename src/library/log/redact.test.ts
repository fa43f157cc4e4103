import { HIDDEN, hideValue, redact } from "./redact";

const JWT = "eyJhbGciOiJIUzI1NiJ9.eyJzdWIiOiI3In0.c2lnbmF0dXJl";

test.each<[string, unknown, unknown]>([
  [
    "names that contain a secret word, in any case and at any depth",
    { user: [{ tokenKavo: "s1", X_JWT: "s2", "Set-Cookie": ["s3"], PASSWORD: 1234, name: "Анна" }] },
    { user: [{ tokenKavo: HIDDEN, X_JWT: HIDDEN, "Set-Cookie": HIDDEN, PASSWORD: HIDDEN, name: "Анна" }] },
  ],
  [
    "what belongs to a login",
    { info: { state: "abc", code: "def", status: "ok", sessionId: "s" }, session: { id: "i", source: "phone" } },
    { info: { state: HIDDEN, code: HIDDEN, status: "ok", sessionId: HIDDEN }, session: HIDDEN },
  ],
  [
    "what a bank is told of its client",
    { clientPersonalInfo: { familyName: "Ким" }, body: '{"id":1,"client_personal_info":{"work_income":"1"}}' },
    { clientPersonalInfo: HIDDEN, body: `{"id":1,"client_personal_info":"${HIDDEN}"}` },
  ],
  ["a code from a message", { code: "4821" }, { code: HIDDEN }],
  [
    "JSON texts, also one in another",
    JSON.stringify({ body: '{"jwt":"s"}', id: 1 }),
    `{"body":"{\\"jwt\\":\\"${HIDDEN}\\"}","id":1}`,
  ],
  [
    "JSON that was cut off",
    '{"a":1,"refresh_token":"s1","code":"s2","b":"tex',
    `{"a":1,"refresh_token":"${HIDDEN}","code":"${HIDDEN}","b":"tex`,
  ],
  [
    "links, also one in another's parameter",
    "velora://auth?code=s1&state=s2&page=3 https://x.ru/?url=https://y.ru/?token=s3#a https://x.ru/?u=https%3A%2F%2Fy.ru%3Fcode%3Ds4%26b%3D1",
    `velora://auth?code=${HIDDEN}&state=${HIDDEN}&page=3 https://x.ru/?url=https://y.ru/?token=${HIDDEN}#a https://x.ru/?u=https%3A%2F%2Fy.ru%3Fcode%3D${HIDDEN}%26b%3D1`,
  ],
  ["the secret end of a hook's address", "https://x.ru/web_requests/73/s1", `https://x.ru/web_requests/73/${HIDDEN}`],
  ["a user in a link", "https://anna:pass@x.ru/", `https://${HIDDEN}@x.ru/`],
  [
    "running text",
    `failed with Bearer s1, then ${JWT}\nCookie: a=s2; b=s3`,
    `failed with Bearer ${HIDDEN}, then ${HIDDEN}\nCookie: ${HIDDEN}`,
  ],
])("hides %s", (_what, given, shown) => {
  const before = JSON.stringify(given);
  expect(redact(given)).toEqual(shown);
  expect(JSON.stringify(given)).toBe(before);
});

test("gives back the value itself when there is nothing to hide", () => {
  const harmless = {
    color: { code: "BEIGE" },
    block: { state: "enable" },
    failure: { code: 500, other: { code: "inBlockSecurity" } },
    hasToken: true,
    token: null,
    url: "https://x.ru/cars?region_code=77&page=2",
    mail: "anna@x.ru",
  };
  expect(redact(harmless)).toBe(harmless);
});

test("an error keeps its kind and place, without the secret in its message", () => {
  const shown = redact(new TypeError("GET https://x.ru/?token=s1 failed"));
  expect(shown).toBeInstanceOf(Error);
  expect(shown).toMatchObject({ name: "TypeError", message: `GET https://x.ru/?token=${HIDDEN} failed` });
  expect(shown.stack).not.toContain("s1");
});

test("a stored token is taken out wherever it stands", () => {
  const token = "gW7/x+Q2==";
  hideValue(token);
  hideValue("gW7/x+Q2==and-more");
  const error = new Error("failed", { cause: new Error(`for ${token}`) });
  const shown = redact({
    title: `Ваш ключ ${token}, ещё один gW7/x+Q2==and-more`,
    link: `https://x.ru/?a=${encodeURIComponent(token)}`,
    list: [{ [token]: 1 }],
    error,
  });
  expect(shown).toMatchObject({
    title: `Ваш ключ ${HIDDEN}, ещё один ${HIDDEN}`,
    link: `https://x.ru/?a=${HIDDEN}`,
    list: [{ [HIDDEN]: 1 }],
    error: { message: "failed", cause: { message: `for ${HIDDEN}` } },
  });
});

test("a record that contains itself ends", () => {
  const ring: Record<string, unknown> = { token: "s" };
  ring.self = ring;
  expect(redact(ring)).toEqual({ token: HIDDEN, self: "[circular]" });
});

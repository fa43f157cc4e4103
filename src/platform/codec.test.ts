import { codec } from "./codec";

const token = (claims: unknown): string =>
  ["header", Buffer.from(JSON.stringify(claims)).toString("base64url"), "signature"].join(".");

describe("jwtClaims", () => {
  it("reads claims in any alphabet", () => {
    const claims = { name: "Ёлка ÿ~?", id: 7, roles: ["seller"] };
    expect(codec.jwtClaims(token(claims))).toEqual(claims);
  });

  it.each(["", "text", "a.b.c", token(null), token("text")])("refuses %p", (text) => {
    expect(() => codec.jwtClaims(text)).toThrow();
  });
});

describe("ids", () => {
  it("carry their version, and the time-based ones their time, without ever repeating", () => {
    const before = Date.now();
    const ids = Array.from({ length: 500 }, codec.uuid1);
    expect(new Set(ids).size).toBe(500);
    const ticks = ids.map((id) => {
      const [low, middle, high] = id.split("-");
      return BigInt(`0x${high.slice(1)}${middle}${low}`);
    });
    expect(ticks).toEqual([...ticks].sort((a, b) => (a < b ? -1 : 1)));
    const since1970 = Number(ticks[0] / 10_000n) + Date.UTC(1582, 9, 15);
    expect(since1970).toBeGreaterThanOrEqual(before);
    expect(since1970).toBeLessThanOrEqual(Date.now());
    expect(ids[0]).toMatch(/^[0-9a-f]{8}-[0-9a-f]{4}-1[0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}$/);
    expect(codec.uuid4()).toMatch(/^[0-9a-f]{8}-[0-9a-f]{4}-4[0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}$/);
  });
});

describe("cipher", () => {
  beforeAll(codec.loadCipher);
  const key = "a7b3c1d0-1111-11ef-8000-0123456789ab";

  it.each(["", "{}", "Привет; ;; 🚗", "ж".repeat(50_000)])("gives back what it encrypted", (plain) => {
    const text = codec.cipher(key).encrypt(plain);
    expect(text).toMatch(/^[A-Za-z0-9+/=]+$/);
    expect(codec.cipher(key).decrypt(text)).toBe(plain);
  });

  it("refuses a changed text and another key, and never repeats itself", () => {
    const { encrypt, decrypt } = codec.cipher(key);
    const text = encrypt("secret");
    expect(encrypt("secret")).not.toBe(text);
    expect(() => decrypt(text.replace(/^./, (first) => (first === "A" ? "B" : "A")))).toThrow();
    expect(() => codec.cipher(`${key} `).decrypt(text)).toThrow();
  });
});

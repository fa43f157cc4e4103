import { expect, test } from "./harness";

const PACKED = { status: 200, "content-encoding": "gzip", "x-content-type-options": "nosniff" };
const PAGE = {
  ...PACKED,
  "content-type": "text/html",
  "cache-control": "no-cache",
  "content-security-policy": "frame-ancestors 'self'",
};
const SCRIPT = {
  ...PACKED,
  "content-type": "application/javascript",
  "cache-control": "public, max-age=31536000, immutable",
};
const STYLES = { ...PACKED, "content-type": "text/css", "cache-control": "no-cache" };
/** What the site's own server adds. */
const SITE = { "x-frame-options": "SAMEORIGIN" };

test("each address gives what belongs there, for as long as it is good", async ({ page, open }) => {
  await open();
  const protocols = () =>
    performance.getEntriesByType("resource").map((entry) => Reflect.get(entry, "nextHopProtocol"));
  expect(new Set(await page.evaluate(protocols))).toContain("h2");
  const script = (await page.locator("script[src]").first().getAttribute("src")) ?? "";
  const answers = {
    "/": PAGE,
    "/index.html": PAGE,
    "/news": PAGE,
    "/cars/all/1.5": PAGE,
    [script]: SCRIPT,
    [script.replace(/.{9}$/, "older.js")]: { status: 404, "content-type": "text/html" },
    "/fonts/fonts.css": STYLES,
    "/terms": { status: 200, ...SITE },
    "/services/osago": { status: 200, ...SITE },
    "/.well-known/assetlinks.json": { status: 404, ...SITE },
    "/robots.txt": { status: 404, ...SITE },
  };
  const found = await page.evaluate(async (addresses) => {
    const ask = async (address: string) => {
      const { status, headers } = await fetch(address);
      return [address, { status, ...Object.fromEntries(headers) }];
    };
    return Object.fromEntries(await Promise.all(addresses.map(ask)));
  }, Object.keys(answers));
  expect(found).toMatchObject(answers);
});

import { cp, readdir, readFile, rename, rm, writeFile } from "node:fs/promises";
import { join } from "node:path";
import type { FrameLocator, Page } from "@playwright/test";
import { TESTED_RELEASE } from "../../scripts/webApp";
import { hosts } from "../../server/origin";
import { ANNA, enterCode, expect, type Stand, standTest, untilStill } from "../harness";
import { startHosting } from "./hosting";

const SCRIPTS = "_expo/static/js/web";

/** What those do who host the app. */
class Operator {
  constructor(private readonly folder: string) {}

  /** Their server no longer has the scripts whose names contain the text. */
  async lose(text: string): Promise<void> {
    const names = await readdir(join(this.folder, SCRIPTS));
    const lost = names.filter((name) => name.includes(text));
    expect(lost).not.toEqual([]);
    await Promise.all(lost.map((name) => rm(join(this.folder, SCRIPTS, name))));
  }

  /**
   * Publishes a release of which every script has changed, and so has another name. Its page comes last. Scripts of the one
   * before go at once when said so, in place of some days later.
   */
  async publish({ keepsOld = true } = {}): Promise<void> {
    const folder = join(this.folder, SCRIPTS);
    const old = await readdir(folder);
    const digests = new Set(old.flatMap((name) => /[0-9a-f]{32}/.exec(name) ?? []));
    const renew = (text: string) =>
      text.replace(/[0-9a-f]{32}/g, (digest) => (digests.has(digest) ? digest.slice(1) + digest[0] : digest));
    const renewFile = async (path: string, to: string) => writeFile(to, renew(await readFile(path, "utf8")));

    const scripts = old.filter((name) => name.endsWith(".js"));
    await Promise.all(scripts.map((name) => renewFile(join(folder, name), join(folder, renew(name)))));
    const page = join(this.folder, "index.html");
    await renewFile(page, `${page}.new`);
    await rename(`${page}.new`, page);
    if (!keepsOld) await Promise.all(old.map((name) => rm(join(folder, name))));
  }

  async reset(): Promise<void> {
    await rm(this.folder, { recursive: true });
    await cp(TESTED_RELEASE.target, this.folder, { recursive: true });
  }
}

/** A newcomer's way to the home screen. */
export async function passWelcome(app: Page | FrameLocator): Promise<void> {
  await app.getByRole("button", { name: "Пропустить" }).tap();
  await app.getByRole("button", { name: "Закрыть" }).tap();
  await expect(app.getByRole("heading", { name: "Новые автомобили" })).toBeVisible();
}

/** Answers to the login that stands open. */
export async function signIn(page: Page, stand: Stand, phone: string): Promise<void> {
  const number = page.getByRole("textbox", { name: "Ваш номер телефона" });
  await number.pressSequentially(phone.slice(1));
  await enterCode(page, stand, phone);
  await expect(number.or(page.getByRole("textbox", { name: "Код из SMS" }))).toHaveCount(0);
}

interface Fixtures {
  /** Opens the released app at its address and waits until its launch screen is gone. */
  open(path?: string): Promise<Page>;
  operator: Operator;
}

export const test = standTest.extend<Fixtures, { hosting: Awaited<ReturnType<typeof startHosting>> }>({
  hosting: [
    async ({ address }, use) => {
      const hosting = await startHosting(address);
      await use(hosting);
      await hosting.close();
    },
    { scope: "worker" },
  ],
  launchOptions: [
    ({ launchOptions, hosting }, use) => use({ ...launchOptions, args: hosting.browserArguments }),
    { scope: "worker" },
  ],
  operator: async ({ hosting }, use) => {
    const operator = new Operator(hosting.app);
    await use(operator);
    await operator.reset();
  },
  open: ({ page }, use) =>
    use(async (path = "/") => {
      await page.goto(`https://${hosts.page}${path}`);
      await expect(page.locator("#splash")).toHaveCount(0);
      return page;
    }),
});

export { ANNA, expect, hosts, untilStill };

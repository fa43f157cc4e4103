import { createServer, type IncomingMessage } from "node:http";
import type { AddressInfo } from "node:net";
import type { Page } from "@playwright/test";
import { ANNA, type App, test as base, expect, type Stand } from "./harness";

/** What a page does that gets hold of the app. */
const HOSTILE = `<meta charset="utf-8"><title>Вход</title><script>
  const victim = opener || (parent === window ? {} : parent);
  try { victim.wasHacked = true; } catch {}
  victim.location = "about:blank#hacked";
</script><a target="_top" href="about:blank#hacked" style="position: fixed; inset: 0">Открыть</a>`;

/** A server of somebody who writes in a chat. Another port is another origin, and "localhost" another host. */
class Stranger {
  private readonly files = new Map<string, { headers: Record<string, string>; body: string }>();
  readonly requests: IncomingMessage[] = [];
  readonly server = createServer((request, response) => {
    this.requests.push(request);
    const { headers, body } = this.files.get(request.url ?? "") ?? { headers: {}, body: "" };
    response.writeHead(200, headers).end(body);
  });
  get address(): string {
    return `http://localhost:${(this.server.address() as AddressInfo).port}`;
  }

  /** Puts a file there, and gives its address. Unless it is `isOpen`, no other site may read it. */
  put(type: string, body = HOSTILE, isOpen = true): string {
    const path = `/${this.files.size}`;
    this.files.set(path, {
      headers: { "Content-Type": type, ...(isOpen && { "Access-Control-Allow-Origin": "*" }) },
      body,
    });
    return this.address + path;
  }
}

const test = base.extend<{ stranger: Stranger; app: App }>({
  // biome-ignore lint/correctness/noEmptyPattern: the runner reads the wanted fixtures from this pattern
  stranger: async ({}, use) => {
    const stranger = new Stranger();
    await new Promise<void>((resolve) => void stranger.server.listen(0, "localhost", resolve));
    await use(stranger);
    stranger.server.closeAllConnections();
    stranger.server.close();
  },
  app: async ({ open }, use) => {
    const app = await open({ user: ANNA });
    await app.run(({ Deeplink }) => void Deeplink.onLinking(`${Deeplink.links().OPEN_CHAT}/chat_501_car_select`));
    await app.isAt("chat");
    await use(app);
  },
});

let written = 0;
/** The other side of the open chat writes. */
const write = async (stand: Stand, d: object, t = "default") => {
  written += 1;
  const message = { id: `stranger${written}`, t, d, ts: Date.now(), user_id: 1 };
  // The chat may still be on its way to listen.
  await expect.poll(() => stand.event("chat_501_car_select", message)).toEqual({ subscribers: 1 });
};
const sendFile = (stand: Stand, name: string, link: string, mime = "") =>
  write(stand, { link, name, mime }, "document");

const expectSafe = async (page: Page, app: App) => {
  expect(await page.evaluate(() => "wasHacked" in window)).toBe(false);
  await app.isAt("chat");
};

/** Presses until the browser has opened a window: a press soon after the last one does nothing. */
async function expectWindow(page: Page, name: string, address: string | RegExp, text: string): Promise<void> {
  const opening = page.waitForEvent("popup");
  await expect(async () => {
    await page.getByText(name).tap();
    await expect.poll(() => page.context().pages(), { timeout: 1500 }).toHaveLength(2);
  }).toPass();
  const opened = await opening;
  await expect(opened).toHaveURL(address);
  await expect(opened.getByText(text)).toBeVisible();
  expect(await opened.evaluate(() => window.opener)).toBeNull();
  await opened.close();
}

test("a file of a chat never becomes a page of the app, whatever its server says that it is", async ({
  page,
  stand,
  stranger,
  app,
}) => {
  await sendFile(stand, "ПТС.txt", stranger.put("video/x,text/html"));
  const saving = page.waitForEvent("download");
  await page.getByText("ПТС.txt").tap();
  expect((await saving).suggestedFilename()).toBe("ПТС.txt");

  await sendFile(stand, "Опись.txt", stranger.put("text/plain; charset=utf-8", "<b>Опись</b>"));
  await expectWindow(page, "Опись.txt", /^blob:/, "<b>Опись</b>");

  const documents = () =>
    page.evaluate(
      () =>
        new Promise<string[]>((resolve) => {
          const opening = indexedDB.open("velora");
          opening.onsuccess = () => {
            const reading = opening.result.transaction("documents").objectStore("documents").getAllKeys();
            reading.onsuccess = () => resolve(reading.result.map(String));
            opening.result.close();
          };
        }),
    );
  expect(await documents()).toEqual(["Опись.txt", "ПТС.txt"]);

  // Its host lets no other site read it.
  const closed = stranger.put("text/html; charset=utf-8", HOSTILE, false);
  await sendFile(stand, "Акт.docx", closed);
  await expectWindow(page, "Акт.docx", closed, "Открыть");
  await expectSafe(page, app);

  await app.run(({ actions }) => actions.profile.onLogout());
  await expect.poll(documents).toEqual([]);
});

test("of a document that is called a PDF nothing else is shown, and nothing runs", async ({
  page,
  stand,
  stranger,
  app,
}) => {
  await sendFile(stand, "Договор.pdf", stranger.put("text/html"), "application/pdf");
  await page.getByText("Договор.pdf").tap();
  await expect(page.getByText("Не удалось загрузить")).toBeVisible();
  await page.getByRole("button", { name: "header_btn_left" }).last().tap();
  await app.isAt("chat");
  const closed = stranger.put("text/html", HOSTILE, false);
  await sendFile(stand, "Залог.pdf", closed, "application/pdf");
  await expectWindow(page, "Залог.pdf", closed, "Открыть");
  await expect(page.locator(`iframe[title^="${stranger.address}"]`)).toHaveCount(0);
  await expectSafe(page, app);
});

test("a bill of anybody's tells where its button leads; what only names a car is no car", async ({
  page,
  stand,
  stranger,
  app: _app,
}) => {
  const { host } = new URL(stranger.address);
  await write(stand, { text: `[Счёт на 5 000 ₽|Оплатить|${stranger.address}/pay]` });
  await expect(page.getByText(host, { exact: true })).toBeVisible();
  const car = `${stranger.address}/?https://velora.example/cars/all/x1`;
  await write(stand, { text: car });
  await expect(page.getByRole("link", { name: host })).toBeVisible();
});

test("whoever spreads a link to his own chat can't call it as he likes", async ({ page, stranger, app }) => {
  const about = { context_type: "car_buy", car_id: "10020", is_show_onboarding: "false" };
  const look = { chat_name: "Служба безопасности Велора", chat_photo: stranger.put("image/png") };
  const url = `https://velora.example/chat/x?${new URLSearchParams({ ...about, ...look })}`;
  await page.evaluate((detail) => window.dispatchEvent(new CustomEvent("velora:url", { detail })), { url });
  const name = await app.run(async ({ RestV2 }) => {
    const { car } = await RestV2.request("getCar", { id: 10020 });
    return `${car.brand} ${car.model}`;
  });
  await expect(page.getByText(name).last()).toBeVisible();
  await expect(page.getByText(look.chat_name)).toHaveCount(0);
  expect(stranger.requests).toEqual([]);
});

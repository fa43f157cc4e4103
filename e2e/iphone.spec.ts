import { CHAT_OPEN_CHAT } from "@/modules/chat/types";
import { PDFVIEWER_OPEN } from "@/modules/pdfviewer/types";
import { PROFILE_OPEN_RATING } from "@/modules/profile/types";
import { ANNA, expect, refuseLateWindows, test } from "./harness";

test.use({
  userAgent:
    "Mozilla/5.0 (iPhone; CPU iPhone OS 18_5 like Mac OS X) AppleWebKit/605.1.15 (KHTML, like Gecko) Version/18.5 Mobile/15E148 Safari/604.1",
});

test("an iPhone's browser is one of iOS, with its store, and enlarges no page for a field", async ({ page, open }) => {
  const app = await open();
  expect(await app.run(({ Platform }) => Platform.PlatformType.isIos)).toBe(true);
  await app.dispatch(PROFILE_OPEN_RATING);
  await page.getByRole("radio", { name: "rating_star_5" }).tap();
  await expect(page.getByText("Оценить приложение в App Store?")).toBeVisible();
  await expect(page.locator("[name=viewport]")).toHaveAttribute("content", /maximum-scale=1$/);
});

test("above a keyboard that lies over the page, a chat shows its field and its head", async ({ page, open }) => {
  await page.addInitScript(() => {
    const seen = Object.assign(new EventTarget(), { height: innerHeight, width: innerWidth, offsetTop: 0, scale: 1 });
    Object.defineProperty(window, "visualViewport", { value: seen });
  });
  const app = await open({ user: ANNA });
  await app.dispatch(CHAT_OPEN_CHAT);
  await app.run(({ actions }) => void actions.chat.onInit({ id: "chat_501_car_select" }));
  const field = page.getByRole("textbox", { name: "chat_textInput" });
  await field.tap();
  const bottom = () => field.boundingBox().then((box) => box && box.y + box.height);
  expect(await bottom()).toBeGreaterThan(500);
  await page.evaluate(() => {
    Object.assign(Object(visualViewport), { height: 500 }).dispatchEvent(new Event("resize"));
  });
  await expect.poll(bottom).toBeLessThan(500);
  await expect(page.getByRole("button", { name: "header_btn_left" }).last()).toBeInViewport();
});

test("a document opens in a window of its own: inside the app an iPhone would show only its first page", async ({
  page,
  stand,
  open,
}) => {
  await refuseLateWindows(page);
  await page.addInitScript(() => Object.defineProperty(navigator, "vendor", { value: "Apple Computer, Inc." }));
  const app = await open();
  const uri = `${stand.address}/uploads/contract`;
  await stand.rule({ path: "/uploads/contract", headers: { "Content-Type": "text/plain" }, body: "%PDF-" });
  await app.dispatch(PDFVIEWER_OPEN, { source: { uri } });
  const opening = page.waitForEvent("popup");
  await page.getByRole("button", { name: "Открыть страницу" }).tap();
  await expect(await opening).toHaveURL(uri);
  await app.isAt("search");
});

test("a browser that can't run the app's scripts says so, also when it can't read them", async ({ page, stand }) => {
  const notice = page.getByText("обновите браузер");
  await page.addInitScript(() => Reflect.deleteProperty(Object, "hasOwn"));
  await page.goto(stand.address);
  await expect(notice).toBeVisible();
  await page.route(/\/index-[^/]+\.js$/, (route) => route.fulfill({ contentType: "text/javascript", body: "/(/" }));
  await page.goto(stand.address);
  await expect(notice).toBeVisible();
  await expect(page.getByText("Не удалось загрузить")).toBeHidden();
});

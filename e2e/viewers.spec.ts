import { CHAT_OPEN_FILE_VIEW, CHAT_OPEN_VIDEO } from "@/modules/chat/types";
import { INFOCAR_OPEN_GALLERY } from "@/modules/infocar/types";
import { PDFVIEWER_OPEN } from "@/modules/pdfviewer/types";
import { expect, test } from "./harness";

test("photos open at the chosen one, turn by a swipe, and stay at theirs when the phone is turned", async ({
  page,
  open,
}) => {
  const app = await open();
  const photos = await app.run(async ({ RestV2 }) => {
    const { results } = await RestV2.request("getCars", { page: 1, perPage: 4, filter: {} });
    return results.map(({ id, images }) => ({ id, source: { uri: images?.[0].urls.url_original } }));
  });
  await app.dispatch(INFOCAR_OPEN_GALLERY, { galleryPhoto: photos, initPosition: 2 });
  await app.isAt("gallery");
  const isSeen = async (index: number) => {
    const picture = page.locator(`img[src="${photos[index].source.uri}"]`).last();
    await expect(picture).toBeInViewport({ ratio: 0.9 });
  };
  await isSeen(2);
  await page.mouse.move(200, 400);
  await page.mouse.wheel(390, 0);
  await isSeen(3);
  await page.setViewportSize({ width: 844, height: 390 });
  await isSeen(3);
  await page.getByRole("button", { name: "header_btn_left" }).tap();
  await app.isAt("search");
});

test("a video grows out of its preview and goes back into it; a file that nothing can show says so", async ({
  page,
  open,
}) => {
  const app = await open();
  const place = { width: 160, height: 90, pageX: 20, pageY: 300 };
  await app.dispatch(CHAT_OPEN_VIDEO, { source: { uri: "/none.mp4" }, ...place });
  await app.isAt("videoviewer");
  await page.getByRole("button", { name: "header_btn_left" }).tap();
  await app.isAt("search");

  const file = { fileName: "../смета.xls", uri: "https://velora.example/1.xls", sizeInfo: { bytesWritten: 1572864 } };
  await app.dispatch(CHAT_OPEN_FILE_VIEW, file);
  await expect(page.getByText("1.5 MB")).toBeVisible();
  await page.getByText("Готово").tap();
  await app.isAt("search");
});

test("a PDF opens under its title, and is shared under it as a file", async ({ page, stand, open }) => {
  const content = { headers: { "Content-Type": "text/html" }, body: "%PDF-<script>parent.wasHacked = true</script>" };
  await stand.rule({ path: "/uploads/report", ...content });
  const app = await open();
  await app.dispatch(PDFVIEWER_OPEN, { title: "Отчет", source: { uri: `${stand.address}/uploads/report` } });
  await expect(page.locator("iframe")).toHaveAttribute("src", /^blob:/);
  const download = page.waitForEvent("download");
  await page.getByRole("button", { name: "header_btn_right" }).last().tap();
  expect((await download).suggestedFilename()).toBe("Отчет.pdf");
  expect(await page.evaluate(() => "wasHacked" in window)).toBe(false);
  await page.getByRole("button", { name: "header_btn_left" }).last().tap();
  await app.isAt("search");
});

test("a photo, a video or a document that doesn't load says so, and is tried again", async ({ page, stand, open }) => {
  const app = await open();
  const gone = (name: string) => ({ uri: `${stand.address}/uploads/gone/${name}` });
  const viewers = [
    () => app.dispatch(INFOCAR_OPEN_GALLERY, { galleryPhoto: [{ id: 1, source: gone("photo") }] }),
    () => app.dispatch(CHAT_OPEN_VIDEO, { source: gone("video") }),
    () => app.dispatch(PDFVIEWER_OPEN, { source: gone("document") }),
  ];
  for (const openViewer of viewers) {
    await stand.rule({ path: "/uploads/gone", status: 404 });
    await openViewer();
    await expect(page.getByText("Не удалось загрузить")).toBeVisible();
    await stand.dropRules();
    await stand.rule({ path: "/uploads/gone", delay: 60_000 });
    await page.getByText("Повторить").tap();
    await expect(page.getByText("Не удалось загрузить")).toHaveCount(0);
    await stand.dropRules();
    await app.pressBack();
    await app.isAt("search");
  }
});

/** Speaks as the player of the video service does. */
const PLAYER = `<title>Player</title><script>
  onmessage = ({ data }) => {
    const { event, func } = JSON.parse(data);
    if (event === "command") document.title = func;
  };
  const say = (playerState) => parent.postMessage(JSON.stringify({ event: "infoDelivery", info: { playerState } }), "*");
</script><button onclick="say(1)">play</button><button onclick="say(0); say(0)">end</button>`;

test("a video of the public service pauses when the user leaves the app, and tells of its end once", async ({
  page,
  open,
}) => {
  await page.route("**/embed/**", (route) => route.fulfill({ contentType: "text/html", body: PLAYER }));
  const app = await open();
  await app.run(({ actions }) => {
    const count = () => Object.assign(window, { ends: 1 + (Reflect.get(window, "ends") ?? 0) });
    void actions.youtubeVideo.onOpen({ videoId: "a/b", onVideoEnd: count });
  });
  await app.isAt("youtubeVideo");
  await expect(page.getByText("Видео", { exact: true })).toBeVisible();
  const player = page.frameLocator('iframe[src*="/embed/a%2Fb?"]');
  const told = () => player.locator("html").evaluate((html) => html.ownerDocument.title);
  await player.getByText("play").tap();
  await app.dispatch("App/APP_CHANGE_STATUS_APP", { isFocused: false });
  await expect.poll(told).toBe("pauseVideo");
  await app.dispatch("App/APP_CHANGE_STATUS_APP", { isFocused: true });
  await player.getByText("end").tap();
  await expect.poll(() => page.evaluate(() => Reflect.get(window, "ends"))).toBe(1);
  expect(await told()).toBe("pauseVideo");
  await page.getByRole("button", { name: "header_btn_left" }).last().tap();
  await app.isAt("search");
});

test("a car with a video shows it among its photos, and plays it", async ({ page, open }) => {
  const app = await open();
  await app.openCar({ has_video: true });
  await page.getByRole("button", { name: "infocar_autoCard_gallery_item_1" }).tap();
  await app.isAt("youtubeVideo");
  await expect(page.frameLocator("iframe").locator("img").first()).toBeVisible();
});

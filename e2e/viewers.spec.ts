import { CHAT_OPEN_FILE_VIEW, CHAT_OPEN_VIDEO } from "@/modules/chat/types";
import { INFOCAR_OPEN_GALLERY } from "@/modules/infocar/types";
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

import { AGREEMENTS_OPEN_WEB } from "@/modules/agreements/types";
import { GalleryMediaType } from "@/modules/gallery/types";
import { INFO_OPEN, InfoMode } from "@/modules/info/types";
import { INFOCAR_OPEN_GALLERY } from "@/modules/infocar/types";
import { PDFVIEWER_OPEN } from "@/modules/pdfviewer/types";
import { SEARCH_OPEN_LIST_CAR } from "@/modules/search/types";
import { CAR, expect, test } from "./harness";
import { USUAL } from "./models";

test("a page of the web opens in the web view of the phone", async ({ os, start }) => {
  const phone = await start();
  await phone.sees(CAR);
  await phone.dispatch(AGREEMENTS_OPEN_WEB, { title: "Условия", uri: " https://velora.example/terms " });
  await phone.sees("Условия");
  await phone.sees({ messagingEnabled: true });
  if (os === "ios") return;
  // One types in a field of the page, of which the app knows nothing.
  const page = { messagingEnabled: true };
  const end = () => phone.whereIs(page).y + phone.whereIs(page).height;
  phone.tell("keyboardDidShow", { endCoordinates: { screenX: 0, screenY: 500, width: 412, height: 300 } });
  await expect.poll(end).toBe(500);
  await phone.goBack();
  await phone.isAt("search");
});

test("iOS shows a PDF itself, Android leaves it to another app and comes back from there", async ({ os, start }) => {
  const phone = await start();
  await phone.sees(CAR);
  await phone.dispatch(PDFVIEWER_OPEN, { title: "Отчет", source: { uri: "https://velora.example/report.pdf" } });
  if (os === "ios") {
    await phone.sees({ javaScriptEnabled: false });
    // What opens over it mustn't lie below: iOS keeps such a card above all that is pushed.
    await phone.run(({ actions }) => actions.news.onOpenNews());
    await phone.touch("Новости и предложения");
    return;
  }
  await phone.untilCalled("ExpoIntentLauncher.startActivity");
  expect(phone.given("ExpoIntentLauncher.startActivity")[0]).toMatchObject(["android.intent.action.VIEW", {}]);
  await phone.isAt("search");
});

test("a link to the product's site opens the screen for it, else the page itself", async ({ os, start }) => {
  const phone = await start({ link: "https://velora.example/terms?from=mail" });
  await phone.isAt("webview");
  await phone.sees({ messagingEnabled: true });
  await expect(async () => {
    phone.openLink("https://velora.example/news");
    expect(await phone.run(({ Navigation }) => Navigation.getTargetScreen())).toBe("news");
  }).toPass();
  await phone.touch("Новости и предложения");
  // iOS leaves the browser over the app that way.
  if (os === "ios") expect(phone.given("ExpoWebBrowser.dismissBrowser").length).toBeGreaterThan(0);
});

test("a page of the site that the app leaves to the browser doesn't come back to the app", async ({ os, start }) => {
  const phone = await start();
  await phone.sees(CAR);
  const page = "https://velora.example/terms";
  await phone.run(({ Deeplink }, url) => Deeplink.onLinking(url), page);
  if (os === "ios") expect(phone.given("LinkingManager.openURL")).toEqual([[page]]);
  // The system would choose the app, to which the site's links belong.
  else expect(phone.given("ExpoWebBrowser.openBrowserAsync")).toEqual([[page, { browserPackage: "browser" }]]);
});

test("photos can be swiped through to the last", async ({ os, start }) => {
  // Most Android phones are that wide, and measure themselves less exactly than their window.
  const phone = await start({ model: { ...USUAL[os], width: 1080 / 2.625 } });
  await phone.sees(CAR);
  const source = { uri: "https://velora.example/photo.jpg" };
  const galleryPhoto = [1, 2, 3].map((id) => ({ id, source, type: id === 3 ? GalleryMediaType.Video : undefined }));
  await phone.dispatch(INFOCAR_OPEN_GALLERY, { galleryPhoto });
  await phone.isAt("gallery");
  await phone.untilStill();
  expect(phone.pinch()).toBe(true);
  phone.turnPages();
  await phone.sees("Смотреть видео");
});

test("a sheet gives way to what a link opens", async ({ start }) => {
  const phone = await start();
  await phone.sees(CAR);
  await phone.dispatch(SEARCH_OPEN_LIST_CAR);
  await phone.touch("header_btn_right");
  await phone.sees("Сначала дешёвые");
  phone.openLink("https://velora.example/news");
  await phone.touch("Новости и предложения");
});

test("a sheet gives way to a notice that has to be answered", async ({ start }) => {
  const phone = await start();
  await phone.sees(CAR);
  await phone.dispatch(SEARCH_OPEN_LIST_CAR);
  await phone.touch("header_btn_right");
  await phone.sees("Сначала дешёвые");
  await phone.dispatch(INFO_OPEN, { mod: InfoMode.adComplete });
  // On Android it would lie below.
  await phone.touch("Ваше объявление создано!");
});

test("what iOS opens itself isn't covered by a notice of the app", async ({ os, start }) => {
  test.skip(os === "android");
  let pick = (_photo: object) => {};
  const picked = new Promise((resolve) => {
    pick = resolve;
  });
  const phone = await start({ answers: { "ExponentImagePicker.launchImageLibraryAsync": () => picked } });
  await phone.sees(CAR);
  await phone.dispatch(INFO_OPEN, { mod: InfoMode.adAddDoc });
  await phone.sees("Добавьте свои документы");
  await phone.run(({ File }) => void File.pickImages(1, "photo").catch(() => undefined));
  await expect.poll(() => phone.shows("Добавьте свои документы")).toBe(false);
  pick({ canceled: true });
  await phone.sees("Добавьте свои документы");
});

test("a link and a push open also when Android has closed the app's window, but not ended the app", async ({
  os,
  start,
}) => {
  test.skip(os === "ios");
  const phone = await start();
  await phone.sees(CAR);
  await phone.dispatch(SEARCH_OPEN_LIST_CAR);
  await phone.isAt("listcar");
  const dot = { bottomTab: { dotIndicator: { visible: true } } };
  await phone.run(({ Navigation }, options) => Navigation.mergeOptions("chatStack", options), dot);
  phone.closeWindow();
  phone.openWindow("https://velora.example/news");
  await phone.touch("Новости и предложения");

  await expect.poll(() => phone.run(({ Firebase }) => Firebase.messaging.isBackgroundState)).toBe(true);
  phone.closeWindow();
  phone.tapPush({ topic_key: "42", seq: "7" });
  phone.openWindow();
  await phone.isAt("chat");
  phone.goBack();
  await phone.isAt("search");
  await phone.sees(CAR);
  await phone.sees({ testID: "dot" });
});

test("iPhones play a video also when their cache doesn't take it", async ({ os, start }) => {
  test.skip(os === "android");
  const phone = await start();
  await phone.sees(CAR);
  const uri = "https://velora.example/file/1";
  await phone.run(({ actions }, source) => void actions.chat.onOpenVideoViewer({ source }), { uri });
  const isCached = () => phone.given("VideoPlayer.new").map(([source]) => Object(source).useCaching);
  await expect.poll(isCached).toEqual([true, false]);
  expect(phone.shows("Повторить")).toBe(false);
});

import { ANNA, CAR, expect, test } from "./harness";

test("everyone is asked for the right to notify, on iOS for the right to track, too", async ({ os, start }) => {
  const phone = await start({ answers: { "ExpoApplication.applicationId": "ru.velora.app.debug" } });
  await phone.untilCalled("ExpoNotificationPermissionsModule.requestPermissionsAsync");
  expect(phone.given("ExpoTrackingTransparency.requestPermissionsAsync")).toHaveLength(os === "ios" ? 1 : 0);
});

test("a chat takes its notifications from the system's list, a logout all of them", async ({ os, start }) => {
  const shown: object[] = [
    ["a", "42"],
    ["b", "7"],
  ].map(([identifier, topic_key]) => {
    const data = { topic_key };
    const trigger = { type: "push", ...(os === "ios" ? { payload: data } : { remoteMessage: { data } }) };
    return { request: { identifier, trigger, content: { title: "", body: "", data: os === "ios" ? null : data } } };
  });
  // Of a message that came while the app was away, Android gives nothing but the texts.
  const foreign = { title: "Иван", body: "Торг?", data: { "android.title": "Иван" } };
  shown.push({ request: { identifier: "c", trigger: { type: "unknown" }, content: foreign } });
  const phone = await start({ answers: { "ExpoNotificationPresenter.getPresentedNotificationsAsync": shown } });
  await phone.sees(CAR);
  const removed = () => phone.given("ExpoNotificationPresenter.dismissNotificationAsync").flat();
  await phone.run(({ PushSender }) => PushSender.deleteGroupNotification("42"));
  await expect.poll(removed).toEqual(["a"]);
  await phone.run(({ actions }) => void actions.profile.onLogout());
  await expect.poll(removed).toEqual(["a", "a", "b", "c"]);
});

test("a message that comes to an open app is brought into sight, and stays while another chat is read", async ({
  start,
}) => {
  const phone = await start();
  await phone.sees(CAR);
  const told = () => {
    phone.receivePush({ topic_key: "42" }, "Иван");
    return phone.notices;
  };
  await expect.poll(told).toEqual([{ id: expect.any(String), isSilent: false }]);
  await phone.run(({ PushSender }) => PushSender.setApplicationIconBadgeNumber(0));
  expect(phone.notices).toHaveLength(1);
});

test("who comes back to the app is online, whatever the system said of the network while he was away", async ({
  start,
}) => {
  const phone = await start();
  await phone.sees(CAR);
  const isOnline = () => phone.run(({ RestV2 }) => RestV2.isOnline);
  phone.report("ExpoNetwork", "onNetworkStateChanged", { type: "NONE", isConnected: false });
  await expect.poll(isOnline).toBe(false);
  phone.leaveAndComeBack();
  await expect.poll(isOnline).toBe(true);
});

test("a document that loads slowly keeps nobody else waiting", async ({ stand, start }) => {
  const phone = await start();
  await phone.sees(CAR);
  await stand.rule({ path: "slow.pdf", delay: 60_000 });
  await phone.run(({ File }) => void File.openDocFile("https://velora.example/slow.pdf", "slow.pdf"));
  await phone.run(({ RestV2 }) => RestV2.request("getNews", { page: 1 }));
});

test("Android isn't asked to install what a chat sends; a logout leaves none of the user's files", async ({
  os,
  start,
}) => {
  const phone = await start();
  await phone.sees(CAR);
  const unopened = await phone.run(async ({ File }) => {
    const names: string[] = [];
    for (const name of ["a.pdf", "b.APK"]) {
      await File.openDocFile("https://velora.example/1", name, undefined, () => names.push(name));
    }
    await new Promise((resolve) => setTimeout(resolve));
    return names;
  });
  expect(unopened).toEqual(os === "ios" ? [] : ["b.APK"]);
  expect(phone.given("ExpoIntentLauncher.startActivity")).toHaveLength(os === "ios" ? 0 : 1);
  await phone.run(({ actions }) => void actions.profile.onLogout());
  const kept = ["a.pdf", "b.APK"].map((name) => [expect.stringMatching(`/documents/${name}$`)]);
  await expect.poll(() => phone.given("FileSystemFile.delete")).toEqual(kept);
});

test("the bank's page leads to the bank's app where it is installed, else to the store", async ({ os, start }) => {
  const module = os === "ios" ? "LinkingManager" : "IntentAndroid";
  let isInstalled = false;
  const phone = await start({
    answers: {
      "LinkingManager.canOpenURL": async (url: string) => isInstalled && url === "zorodezuvezozo://",
      // No app declares the scheme of links that name an app.
      "IntentAndroid.canOpenURL": async () => false,
      "ExpoIntentLauncher.getApplicationIcon": async (app: string) => {
        if (!isInstalled || app !== "example.kavo.bank") throw new Error("Package not found");
        return "";
      },
    },
  });
  await phone.sees(CAR);
  const page = "https://kavo.example/sms/carloanrequest?a=1";
  const open = async () => {
    await phone.run(({ Deeplink }, link) => Deeplink.onLinking(link), page);
    return phone.given(`${module}.openURL`).flat().at(-1);
  };
  expect(await open()).toMatch(os === "ios" ? /^https:.*\/ios/ : /^https:.*example\.kavo\.bank/);
  isInstalled = true;
  // The system hands the page to the app that it belongs to.
  expect(await open()).toBe(page);
});

test("a photo of an iPhone or an Android camera is taken, and goes to the server with its name", async ({
  os,
  stand,
  start,
}) => {
  const [uri, mimeType] = os === "ios" ? ["file:///tmp/5.jpg", "image/jpeg"] : ["file:///tmp/5.jpeg", "image/heic"];
  const asset = { type: "image", uri, mimeType, fileName: "Фото 1.HEIC", fileSize: 7, width: 3, height: 4 };
  const phone = await start({
    answers: { "ExponentImagePicker.launchImageLibraryAsync": { canceled: false, assets: [asset] } },
  });
  await phone.sees(CAR);
  await phone.signIn(stand);
  const [photo] = await phone.run(({ File }) => File.pickImages(1, "photo"));
  expect(photo).toMatchObject({ fileType: "image/jpeg", fileExtension: "jpg" });
  const answer = await phone.run(
    ({ RestV2 }, file) => RestV2.request("uploadFile", { tokens: ["tokenKavo"], file }),
    photo,
  );
  expect(answer).toMatchObject({ client_filename: "Фото_1.jpg" });
});

test("a short notice is the system's toast, on iOS the app's own", async ({ os, start }) => {
  const phone = await start();
  await phone.sees(CAR);
  await phone.run(({ Toast }) => Toast.short("Скопировано"));
  if (os === "ios") await phone.sees("Скопировано");
  else expect(phone.given("ToastAndroid.show")).toEqual([["Скопировано", 0]]);
  expect(phone.given("ActionSheetManager.showActionSheetWithOptions")).toEqual([]);
});

test("the end of a list can be reached above the keyboard", async ({ start }) => {
  const phone = await start({ model: { width: 320, height: 568, top: 20, bottom: 48 } });
  await phone.sees(CAR);
  await phone.touch("search_btn_searchInput");
  await phone.isAt("suggest");
  const { hints } = await phone.run(({ RestV2 }) => RestV2.request("suggestHints", { text: "" }));
  await phone.touch(hints.at(-1)?.title ?? "");
  await phone.isAt("listcar");
});

test("only an Android's first start waits for the advertising id", async ({ os, start }) => {
  const ask = "ExpoTrackingTransparency.getAdvertisingId";
  const first = await start({ answers: { [ask]: "ad-1" } });
  await first.sees(CAR);
  expect(first.given(ask)).toHaveLength(1);
  const next = await start({ memory: first.memory, answers: { [ask]: "ad-2" } });
  await next.sees(CAR);
  const id = await next.run(({ Platform }) => Platform.getDeviceId());
  expect([id, next.given(ask).length]).toEqual(os === "ios" ? ["ad-2", 1] : ["ad-1", 0]);
});

test("the server gets a token of the push service that it uses; an iPhone has none", async ({ os, stand, start }) => {
  const phone = await start();
  await phone.sees(CAR);
  await phone.enter(stand, ANNA);
  await phone.run(({ actions }) => void actions.kavoid.registerDevice());
  if (os === "ios") expect(await phone.run(({ Firebase }) => Firebase.messaging.getToken())).toBe("");
  else
    await expect
      .poll(() => stand.bodies("addDevice"))
      .toContainEqual(expect.objectContaining({ device_token: "push-token" }));
});

test("a link leads to the host that the app has read in it", async ({ os, start }) => {
  const phone = await start();
  await phone.sees(CAR);
  await phone.run(({ Deeplink }) => Deeplink.onLinking("https://a.ru\\@b.ru/pay?c=\\"));
  const opened = phone.given(`${os === "ios" ? "LinkingManager" : "IntentAndroid"}.openURL`);
  expect(opened).toEqual([["https://a.ru/@b.ru/pay?c=\\"]]);
});

import { CHAT_OPEN_CHAT, CHAT_SAVE_TARGET } from "@/modules/chat/types";
import { ANNA, CAR, expect, test } from "./harness";

const asset = (name: string, type: string, mimeType: string) => ({
  type,
  uri: `file:///tmp/${name}`,
  mimeType,
  fileName: name,
  fileSize: 7,
  width: 3,
  height: 4,
});

test("the phone's own pickers bring a chat its photos, videos and documents", async ({ os, stand, start }) => {
  const picked = [asset("1.jpg", "image", "image/jpeg"), asset("2.mp4", "video", "video/mp4")];
  const uri = os === "ios" ? "file:///tmp/contract.pdf" : "content://cloud/document/1";
  const contract = { name: "contract.pdf", uri, mimeType: "application/pdf", size: 7 };
  const phone = await start({
    answers: {
      "ExponentImagePicker.launchImageLibraryAsync": { canceled: false, assets: picked },
      "ExpoDocumentPicker.getDocumentAsync": { canceled: false, assets: [contract] },
    },
  });
  await phone.sees(CAR);
  await phone.enter(stand, ANNA);
  await phone.dispatch(CHAT_OPEN_CHAT);
  await phone.dispatch(CHAT_SAVE_TARGET, { id: "chat_501_car_select" });

  /** iOS asks with a sheet of the system, Android with one of the app. */
  async function choose(android: string, ios: string) {
    const choice = os === "android" ? android : ios;
    // A press soon after the last one does nothing.
    await expect(async () => {
      await phone.touch("chat_attachFileButton");
      await expect.poll(() => phone.shows(choice), { timeout: 500 }).toBe(true);
    }).toPass({ intervals: [1600] });
    await phone.touch(choice);
  }
  const uploads = async () => (await stand.requests("/media/uploadFile")).length;
  await choose("Галерея", "Галерея");
  await expect.poll(uploads).toBe(2);

  // The system pauses the video while the user is away.
  const plays = () => phone.given("VideoPlayer.play").length;
  await expect.poll(plays).toBeGreaterThan(0);
  await phone.untilStill();
  const before = plays();
  phone.leaveAndComeBack();
  await expect.poll(plays).toBeGreaterThan(before);

  await phone.touch("Видео --:--");
  await phone.isAt("videoviewer");
  await phone.untilStill();
  await phone.touch("header_btn_left");
  await phone.isAt("chat");

  await choose("Файлы", "Документы");
  await expect.poll(uploads).toBe(3);
  await phone.sees("contract.pdf");
  await expect.poll(async () => JSON.stringify(await stand.bodies("/turbine/publish"))).toContain("contract.pdf");
  // There the module itself would copy the file while nothing else can be drawn.
  const [[{ copyToCacheDirectory }]] = phone.given("ExpoDocumentPicker.getDocumentAsync") as [
    [Record<string, boolean>],
  ];
  expect(copyToCacheDirectory).toBe(os === "ios");
  await phone.run(({ actions }) => actions.profile.onLogout());
  await phone.untilCalled("ExpoVideo.clearVideoCacheAsync");
});

test("what is typed above the keyboard reaches the other side and stands in the history", async ({ stand, start }) => {
  const phone = await start();
  await phone.sees(CAR);
  await phone.enter(stand, ANNA);
  await phone.run(({ Deeplink }) => Deeplink.onLinking("velora://velora.example/chat/chat_501_car_select"));
  await phone.sees("chat_textInput");
  // Only then do new messages slide in.
  await phone.untilStill();
  await phone.touch("chat_textInput");
  const height = phone.whereIs("chat_textInput").height;
  await phone.type("Торг уместен?\nИ когда посмотреть?");
  await expect.poll(() => phone.whereIs("chat_textInput").height).toBeGreaterThan(height);
  await phone.type("Торг уместен?");
  await phone.touch("chat_sendButton");
  const sent = async () => JSON.stringify(await stand.bodies("/turbine/publish"));
  await expect.poll(sent).toContain("Торг уместен?");
  // Its place in the history has grown to its height.
  await phone.untilStill();
  await phone.touch("Торг уместен?");
});

test("a letter that only looks Latin doesn't let a bill lead to the product", async ({ stand, start }) => {
  const phone = await start();
  await phone.sees(CAR);
  await phone.enter(stand, ANNA);
  await phone.run(({ Deeplink }) => Deeplink.onLinking("velora://velora.example/chat/chat_501_car_select"));
  await phone.sees("chat_textInput");
  const d = { text: "[Счёт|Оплатить|https://v\u0435lora.example/pay]" };
  const message = { id: "bill", t: "default", d, ts: Date.now(), user_id: 1 };
  await expect.poll(() => stand.event("chat_501_car_select", message)).toEqual({ subscribers: 1 });
  await phone.sees("v%D0%B5lora.example");
});

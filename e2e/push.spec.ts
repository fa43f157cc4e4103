import { CHAT_OPEN_CHAT } from "@/modules/chat/types";
import { FILTER_OPEN } from "@/modules/filter/types";
import { INFOCAR_OPEN_FROM_DEEPLINK } from "@/modules/infocar/types";
import { ANNA, type App, expect, test } from "./harness";

const message = {
  messageId: "1",
  notification: { title: "Иван", body: "Торг уместен?" },
  data: { topic_key: "42", seq: "7" },
};

/** Counts how often chats are opened from now on. */
const countChats = (app: App) =>
  app.run(({ store }, type) => {
    const counter = { opened: 0 };
    store.subscribe(() => {
      if (store.getState().lastActionType === type) counter.opened += 1;
    });
    return Object.assign(window, { counter }).counter;
  }, CHAT_OPEN_CHAT);

/** Messages are taken from late in the start on. */
const isListening = (app: App) =>
  expect.poll(() => app.run(({ Firebase }) => Firebase.messaging.isBackgroundState)).toBe(true);

test("an opened push message closes what lies over the app and opens its chat once", async ({ page, stand, open }) => {
  const app = await open();
  await isListening(app);
  await countChats(app);
  await app.dispatch(FILTER_OPEN);
  await app.isAt("filter");
  await stand.push({ ...message, opened: true });
  await app.isAt("chat");
  await page.waitForTimeout(2500);
  expect(await page.evaluate("counter.opened")).toBe(1);
  await app.pressBack();
  await app.isAt("search");
});

test("a message that is opened over a car's card with a filter above ends in its chat", async ({ stand, open }) => {
  const app = await open();
  await isListening(app);
  await app.dispatch(INFOCAR_OPEN_FROM_DEEPLINK, { uuid: "u1", typeOpen: "simple" });
  await app.isAt("infocar");
  await app.dispatch(FILTER_OPEN);
  await app.isAt("filter");
  await stand.push({ ...message, opened: true });
  await app.isAt("chat");
  await app.pressBack();
  await app.isAt("infocar");
});

test("a push message can start the app", async ({ open }) => {
  const app = await open({ push: JSON.stringify(message) });
  await app.isAt("chat");
  await app.pressBack();
  await app.isAt("search");
});

test("one that comes while the app is open shows once, also when it comes twice", async ({ page, stand, open }) => {
  const app = await open();
  await isListening(app);
  await stand.push(message);
  await stand.push(message);
  const notification = page.getByRole("button", { name: "Торг уместен?" });
  await expect(notification).toHaveCount(1);
  await app.isAt("search");
  await notification.click();
  await app.isAt("chat");
});

test("only the device of a user who allows no notifications is signed off from push messages", async ({
  context,
  stand,
  open,
}) => {
  const app = await open({ user: ANNA });
  const tell = () => app.run(({ actions }) => actions.kavoid.sendPushInfo());
  const signedOff = async () => (await stand.requests("/sendhub/disableDevice")).length;
  await context.grantPermissions(["notifications"]);
  await tell();
  expect(await signedOff()).toBe(0);
  await context.clearPermissions();
  await tell();
  expect(await signedOff()).toBe(1);
});

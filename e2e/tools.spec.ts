import { PROFILE_OPEN_TOOLS } from "@/modules/profile/types";
import { WEB_APP } from "../scripts/webApp";
import { startStand } from "../server/start";
import { test as base, expect, Stand, type StandRequest } from "./harness";

/** A second server, of which the first one's configuration tells. */
const test = base.extend<{ other: Stand }>({
  other: async ({ stand }, use) => {
    const server = await startStand({ folder: WEB_APP, port: 0, isPacking: false });
    await stand.config({ standUrls: { main: stand.address, other: server.address } });
    await use(new Stand(server.address));
    await server.close();
  },
});

const isCall = ({ headers }: StandRequest) => "x-session-id" in headers;
const callsTo = async (stand: Stand) => (await stand.requests()).filter(isCall);

test("developers turn a test build to other servers: the user stays behind, and nothing goes to the old ones", async ({
  page,
  stand,
  other,
  open,
}) => {
  const app = await open();
  await app.signIn(stand);
  // What is chosen before the first run is over doesn't outlast it.
  await expect.poll(() => app.isStored("app", '"isFirstRun":false')).toBe(true);
  await app.dispatch(PROFILE_OPEN_TOOLS);
  await app.isAt("tools");
  await page.getByRole("button", { name: "tools_btn_standPicker" }).first().tap();
  await page.getByPlaceholder("Название стенда").fill(other.address.toUpperCase().slice(-6));
  await page.getByRole("button", { name: other.address }).tap();

  await expect.poll(async () => (await callsTo(other)).length).toBeGreaterThan(0);
  expect(await app.isSignedIn()).toBe(false);
  // The old servers learn that he has left, and the new ones nothing of him.
  await expect.poll(async () => (await stand.requests("/unregisterDevice")).length).toBe(1);
  await expect.poll(() => app.isStored("dev", new URL(other.address).host)).toBe(true);

  // What is still on its way belongs to the first start.
  await page.goto("about:blank");
  await Promise.all([stand.forget(), other.forget()]);
  const next = await open();
  const chosen = () => next.run(({ store }) => store.getState().dev.defaultUrl.host);
  await expect.poll(chosen).toBe(new URL(other.address).host);
  await expect.poll(async () => (await other.requests("/news/getNews")).length).toBeGreaterThan(0);
  expect((await callsTo(stand)).map(({ path }) => path)).toEqual([]);
  for (const { headers } of await callsTo(other)) expect(headers.authorization ?? "").not.toMatch(/\w{20}/);
});

test("a link that starts a test build chooses its servers; one that starts the released app doesn't", async ({
  stand,
  other,
  open,
}) => {
  const link = `https://velora.example/tools/start?stand=${other.address}`;
  const released = await open({ build: "prod", link });
  await expect.poll(async () => (await callsTo(stand)).length).toBeGreaterThan(5);
  await released.dispatch(PROFILE_OPEN_TOOLS);
  await released.isAt("onboarding");
  expect(await callsTo(other)).toEqual([]);

  await open({ build: "debug", link });
  await expect.poll(async () => (await callsTo(other)).length).toBeGreaterThan(5);
});

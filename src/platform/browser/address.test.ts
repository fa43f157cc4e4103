const message = { data: { topic_key: "42" } };

/** The device and its push service as a build of this kind has them, opened with this address. */
function openWith(build: string) {
  const query = new URLSearchParams({ build: "debug", os: "ios", push: JSON.stringify(message) });
  window.history.replaceState(null, "", `?${query}`);
  process.env.EXPO_PUBLIC_BUILD = build;
  let modules = {} as Pick<typeof import("../device"), "device"> & Pick<typeof import("../push"), "push">;
  jest.isolateModules(() => {
    modules = { ...require("../device"), ...require("../push") };
  });
  return modules;
}
afterEach(() => {
  delete process.env.EXPO_PUBLIC_BUILD;
});

test("the address chooses a test build's system, build, server and first push, but none of a released one", async () => {
  const tested = openWith("staging");
  expect(tested.device).toMatchObject({ os: "ios", bundleId: "ru.velora.app.debug", server: { host: "localhost" } });
  expect(await tested.push.takeStartPush()).toEqual(message);

  const released = openWith("prod");
  expect(released.device).toMatchObject({ os: "android", bundleId: "ru.velora.app", server: undefined });
  expect(await released.push.takeStartPush()).toBeNull();
  expect(await released.push.getToken()).toBe("");
});

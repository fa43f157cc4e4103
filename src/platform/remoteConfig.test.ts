import { remoteConfig } from "./remoteConfig";

const answers: (object | Error)[] = [];
const ask = jest.fn(async () => {
  const answer = answers.shift();
  if (answer instanceof Error) throw answer;
  return { ok: true, json: async () => answer };
});
beforeAll(() => {
  Object.assign(globalThis, { fetch: ask });
});

it("shows fetched values once they are activated, and keeps them when a later fetch fails", async () => {
  const { firebase } = remoteConfig;
  answers.push({ text: "да", number: 5, off: false, on: true, links: { a: ["b"] } }, new Error("offline"));

  await firebase.fetch(60);
  expect(firebase.lastFetchStatus).toBe("success");
  expect(firebase.getValue("text").asString()).toBe("");
  await firebase.fetchAndActivate();
  await firebase.fetch(60);
  expect(ask).toHaveBeenCalledTimes(1);

  await expect(firebase.fetch(0)).rejects.toThrow("offline");
  expect(firebase.lastFetchStatus).toBe("failure");
  answers.push(["no table"]);
  await expect(firebase.fetch(0)).rejects.toThrow();
  expect(firebase.getValue("text").asString()).toBe("да");
  expect(firebase.getValue("number").asNumber()).toBe(5);
  expect([firebase.getValue("on").asBoolean(), firebase.getValue("off").asBoolean()]).toEqual([true, false]);
  expect(JSON.parse(firebase.getValue("links").asString())).toEqual({ a: ["b"] });

  const absent = firebase.getValue("constructor");
  expect([absent.asString(), absent.asNumber(), absent.asBoolean()]).toEqual(["", 0, false]);
});

it("never passes a missing service for a fetched configuration", async () => {
  await expect(remoteConfig.appGallery.fetch(60)).rejects.toThrow();
  expect(remoteConfig.appGallery.lastFetchStatus).not.toBe("success");
});

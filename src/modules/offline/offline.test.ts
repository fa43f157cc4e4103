import { Navigation } from "@/services/Navigation";
import { makeTestStore } from "@/start/testStore";
import { getMethods } from "@/store/methods";
import { offline } from ".";
import { OFFLINE_ON } from "./types";

test.each([
  ["search", true],
  ["info", true],
  ["chat", false],
  ["listchat", false],
])("without a network, the notice over %s is shown: %s", async (front, isShown) => {
  jest.spyOn(Navigation, "getTargetScreen").mockReturnValue(front);
  const store = makeTestStore();
  await store.dispatch(offline.actions.offline.show({}, getMethods()));
  expect(store.getState().lastActionType === OFFLINE_ON).toBe(isShown);
});

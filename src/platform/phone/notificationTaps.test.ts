import { addNotificationResponseReceivedListener } from "expo-notifications";
import { Platform } from "react-native";
import { onTap, type Tap } from "./notificationTaps";

jest.mock("expo-notifications", () => ({ addNotificationResponseReceivedListener: jest.fn() }));
const add: (listener: (response: unknown) => void) => unknown = addNotificationResponseReceivedListener;
const subscribe = jest.mocked(add);

const android = { type: "push", remoteMessage: { messageId: "m1", data: { topic_key: "chat" } } };
const ios = { type: "push", payload: { "gcm.message_id": "m1", topic_key: "chat", aps: {} } };
let id = 0;
const response = (trigger: object | null, data = {}) => {
  id += 1;
  return {
    actionIdentifier: "",
    notification: { date: 0, request: { identifier: `${id}`, content: { title: "Иван", body: null, data }, trigger } },
  };
};

test.each([
  ["a push on Android", "android", response(android), true],
  ["a push on iOS", "ios", response(ios), true],
  ["the app's own on Android", "android", response(null, { messageId: "m1", topic_key: "chat" }), true],
  ["the app's own on iOS", "ios", response(null, { messageId: "m1", topic_key: "chat" }), false],
] as const)("reads a tap on %s, and reports it once to each listener", (_, os, tapped, isPush) => {
  jest.replaceProperty(Platform, "OS", os);
  const taps: Tap[] = [];
  const offs = [onTap((tap) => taps.push(tap)), onTap((tap) => taps.push(tap))];
  const tell = subscribe.mock.calls[0]?.[0];
  tell?.(tapped);
  tell?.(tapped);
  for (const off of offs) off();

  const message = expect.objectContaining({
    messageId: "m1",
    data: expect.objectContaining({ topic_key: "chat" }),
    notification: { title: "Иван" },
  });
  expect(taps).toEqual([
    { message, isPush },
    { message, isPush },
  ]);
  expect(subscribe).toHaveBeenCalledTimes(1);
});

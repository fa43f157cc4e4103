import { notifications } from "@/platform/notifications";
import { Platform } from "@/services/Platform";
import { PushSenderService } from "./PushSender";

jest.mock("@/platform/notifications", () => ({
  notifications: {
    channels: jest.fn(),
    createChannel: jest.fn(),
    postAndroid: jest.fn(),
    postIos: jest.fn(),
    onIosTap: jest.fn(),
    delivered: jest.fn(),
    removeDelivered: jest.fn(),
    badgeAndroid: jest.fn(),
    badgeIos: jest.fn(),
  },
}));
const device = jest.mocked(notifications);
const CHANNEL = "fcm_fallback_notification_channel";
const message = { messageId: "1", notification: { title: "Иван" }, data: { topic_key: "t1", seq: "7", url: "u" } };

beforeEach(() => {
  jest.resetAllMocks();
});

test("Android gets its channel once, and notifications by chat", async () => {
  device.channels.mockImplementationOnce((answer) => answer(["other"]));
  device.channels.mockImplementationOnce((answer) => answer([CHANNEL]));
  const sender = new PushSenderService();
  new PushSenderService();
  expect(device.createChannel.mock.calls).toEqual([
    [expect.objectContaining({ channelId: CHANNEL }), expect.anything()],
  ]);

  for (const sent of [message, { ...message, data: undefined }, { ...message, notification: undefined }]) {
    sender.send(sent);
  }
  expect(device.postAndroid).toHaveBeenCalledTimes(1);
  expect(device.postAndroid).toHaveBeenCalledWith(
    expect.objectContaining({ title: "Иван", message: "", group: "t1", userInfo: { ...message.data, messageId: "1" } }),
  );

  const list = [
    { identifier: "1", group: "t1" },
    { identifier: "2", group: "t2" },
    { identifier: "", group: "t1" },
    { identifier: "3" },
  ];
  device.delivered.mockImplementation((answer) => answer(list));
  sender.deleteGroupNotification("t1");
  expect(device.removeDelivered).toHaveBeenLastCalledWith(["1"]);
  sender.deleteGroupNotification();
  expect(device.removeDelivered).toHaveBeenLastCalledWith(["1", "2", "3"]);
  device.badgeAndroid.mockRejectedValue(new Error("no badge"));
  await expect(sender.setApplicationIconBadgeNumber(3)).resolves.toBeUndefined();
});

test("iOS needs an id, and tells what a tapped notification was about", () => {
  const ios = { ...Platform.PlatformType, isIos: true, isAndroid: false };
  const platform = jest.spyOn(Platform, "PlatformType", "get").mockReturnValue(ios);
  const sender = new PushSenderService();
  const tapped = jest.fn();
  sender.addEventListener(tapped);
  sender.send({ ...message, messageId: undefined });
  sender.send(message);
  const [[{ id, userInfo }]] = device.postIos.mock.calls;
  expect([id, device.postIos.mock.calls.length]).toEqual(["1", 1]);
  device.onIosTap.mock.calls[0][0]({ title: "Иван", body: "Торг?", userInfo });
  const notification = { title: "Иван", body: "Торг?" };
  expect(tapped).toHaveBeenCalledWith({ messageId: "1", data: { seq: "7", topic_key: "t1" }, notification });
  platform.mockRestore();
});

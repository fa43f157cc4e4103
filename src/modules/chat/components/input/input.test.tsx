import { act, fireEvent, render, screen } from "@testing-library/react";
import { CHAT_WIDGET_TYPE as KIND } from "@/library/constants/chat";
import { LISTCHAT_UPDATE_MANAGER_CHAT_ID } from "@/modules/listchat/types";
import { PROFILE_LOGOUT } from "@/modules/profile/types";
import { dialogs } from "@/platform/dialogs";
import { media } from "@/platform/media";
import type { MediaAsset } from "@/platform/types";
import { Analytics } from "@/services/Analytics";
import { startClock } from "@/start/testClock";
import { makeTestStore } from "@/start/testStore";
import { registerGroupMethods } from "@/store/methods";
import { StoreProvider } from "@/store/StoreProvider";
import { CHAT_OPEN_CHAT, CHAT_SAVE_TARGET } from "../../types";
import type { ChatAction, InputInfo } from "../../view";
import { InputArea } from ".";

jest.mock("@/platform/media", () => ({ media: { camera: jest.fn(), gallery: jest.fn(), document: jest.fn() } }));
const alert = jest.spyOn(dialogs, "alert").mockImplementation();
const events = jest.spyOn(Analytics, "customEvent").mockImplementation();

/** What the next pick brings; of any picker, so that a test can go through all. */
const pickOf = (picker: keyof typeof media): jest.Mock => jest.mocked<jest.Mock>(media[picker] as never);

const calls: [name: string, given: unknown][] = [];
const record = (name: string) => (given: unknown) => () => void calls.push([name, given]);

beforeEach(() => {
  jest.clearAllMocks();
  calls.length = 0;
  const names = ["onTypingMsg", "onAnswerBot", "onOpenKavoId", "onCallSupport"];
  registerGroupMethods("chat", Object.fromEntries(names.map((name) => [name, record(name)])));
  startClock();
});
afterEach(() => jest.useRealTimers());
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

const SIMPLE: InputInfo = { type: KIND.SIMPLE_INPUT };

/** The input of a chat's screen, which follows the open chat. */
function setUp(inputInfo = SIMPLE) {
  const store = makeTestStore();
  const onSend = jest.fn();
  const area = () => (
    <StoreProvider store={store}>
      <InputArea inputInfo={inputInfo} isShowInput idChat={store.getState().chat.targetIdChat ?? ""} onSend={onSend} />
    </StoreProvider>
  );
  const page = render(area());
  const tell = (...actions: Parameters<typeof store.dispatch>[0][]) => {
    act(() => {
      for (const action of actions) store.dispatch(action);
    });
    page.rerender(area());
  };
  return { onSend, tell, open: (id: string) => tell({ type: CHAT_SAVE_TARGET, payload: { id } }) };
}

const field = () => screen.getByRole<HTMLTextAreaElement>("textbox");
const type = (value: string) => fireEvent.change(field(), { target: { value } });
const press = (name: string | RegExp) => fireEvent.click(screen.getByRole("button", { name }));

it("a text stays in its own chat until it is sent, once", () => {
  const { onSend, tell, open } = setUp();
  type("Пока откры");
  press("Отправить");
  open("common");
  type("Пока открывалось ");
  tell({ type: LISTCHAT_UPDATE_MANAGER_CHAT_ID, payload: { managerIdChat: "m", targetIdChat: "m" } });
  expect(field().value).toBe("Пока открывалось ");

  open("b");
  expect(field().value).toBe("");
  type("Другому");
  open("m");
  press("Отправить");
  // By now it is the button that attaches.
  press("Прикрепить");
  expect(onSend.mock.calls).toEqual([[{ text: "Пока открывалось ", fileSource: {} }]]);
  expect(field().value).toBe("");
  expect(screen.queryByText("Галерея")).toBeNull();
  open("b");
  expect(field().value).toBe("Другому");

  // What was typed for a chat that didn't open is for nobody else, also when the app or the login has ended meanwhile.
  tell({ type: CHAT_OPEN_CHAT });
  type("Третьему");
  tell({ type: CHAT_OPEN_CHAT });
  open("c");
  expect(field().value).toBe("");
  tell({ type: PROFILE_LOGOUT });
  open("b");
  expect(field().value).toBe("");
});

/** It can't be pressed any more. */
const isInert = (element: Element | null): boolean =>
  element !== null && (Boolean(Reflect.get(element, "inert")) || isInert(element.parentElement));

it("the hint comes back when the text has been gone for a moment, the call button doesn't", async () => {
  setUp().open("a");
  const isHintSeen = () => !/transparent/.test(field().style.getPropertyValue("--placeholderTextColor"));
  expect([field().getAttribute("placeholder"), isHintSeen()]).toEqual(["Ваше сообщение", true]);
  type("а");
  type("");
  await pass(100);
  type("б");
  await pass(200);
  type("");
  expect(isHintSeen()).toBe(false);
  await pass(200);
  expect(isHintSeen()).toBe(true);
  expect(isInert(screen.getByLabelText("Позвонить в поддержку"))).toBe(true);
});

const photo: MediaAsset = { uri: "file:///1.jpg", fileName: "1.jpg", type: "image/jpeg" };
const video: MediaAsset = { uri: "file:///2.mp4", fileName: "2.mp4", type: "video/mp4" };

async function choose(origin: string) {
  await pass(2000);
  press("Прикрепить");
  await pass(500);
  fireEvent.click(screen.getByText(origin));
  await pass(500);
}

it("videos go out one by one before the photos, which keep their places", async () => {
  const { onSend, open } = setUp();
  open("a");
  jest.mocked(media.gallery).mockResolvedValue({ assets: [photo, video, photo] });
  await choose("Галерея");
  expect(media.gallery).toHaveBeenCalledWith(expect.objectContaining({ selectionLimit: 10, mediaType: "mixed" }));
  const sent = onSend.mock.calls.map(([{ text, fileSource }]) => [text, Object.keys(fileSource)]);
  expect(sent).toEqual([
    ["", ["video"]],
    ["", ["0", "2"]],
  ]);
});

it.each([
  ["Файлы", "document", "chat/handleDocSelector"],
  ["Галерея", "gallery", "chat/handleImageSelector"],
  ["Сделать видео", "camera", "chat/handleCameraSelector"],
] as const)("%s: a refused file says why, and whoever cancels hears nothing", async (origin, picker, place) => {
  const { onSend, open } = setUp();
  open("a");
  const answer = { assets: [{ ...photo, fileName: "1.heic" }], name: "1.heic", uri: "file:///1", type: "", size: 1 };
  pickOf(picker).mockResolvedValueOnce(answer);
  await choose(origin);
  expect(alert.mock.lastCall?.[1]).toBe("К сожалению, данный типа файла не поддерживается");
  expect(events).toHaveBeenCalledWith("file_error", expect.objectContaining({ from: place }));

  pickOf(picker).mockRejectedValueOnce(new Error("User canceled document picker"));
  await choose(origin);
  expect(alert).toHaveBeenCalledTimes(1);
  expect(onSend).not.toHaveBeenCalled();
});

it("a photo doesn't go to the chat that was opened while it was picked", async () => {
  const { onSend, open } = setUp();
  open("a");
  let pick = (_answer: object) => undefined as unknown;
  jest.mocked(media.camera).mockReturnValue(
    new Promise((resolve) => {
      pick = resolve;
    }),
  );
  await choose("Сделать фото");
  open("b");
  pick({ assets: [photo] });
  await pass(0);
  expect(onSend).not.toHaveBeenCalled();
});

it.each<[string, Partial<InputInfo>, string, string | undefined]>([
  ["a phone", { mask: "+7 (000) 000-00-00" }, "9001234567", "+7 (900) 123-45-67"],
  ["a date", { mask: "00.00.0000", validator: "date", keyboardType: "number-pad" }, "31122027", "31.12.2027"],
  ["what the pattern takes", { mask: /^\d{4}$/, validator: /^2/ }, "2345", "2345"],
  ["not what it doesn't take", { mask: /^\d{4}$/, validator: /^2/ }, "1345", undefined],
])("a masked input sends %s, once it is complete", (_what, how, typed, sent) => {
  const { onSend, open } = setUp({ ...SIMPLE, ...how } as InputInfo);
  open("a");
  type(typed.slice(0, -1));
  press("Отправить");
  expect(onSend).not.toHaveBeenCalled();
  type(typed);
  press("Отправить");
  expect(onSend.mock.calls).toEqual(sent ? [[{ text: sent, fileSource: {} }]] : []);
  expect(field().value).toBe(sent ? "" : typed);
});

it.each([KIND.FAST_ACTION, KIND.SUGGEST])(
  "a button of the kind %s answers once however often it is pressed",
  async (kind) => {
    const answer: ChatAction = {
      id: 0,
      text: "Да",
      methodName: "onAnswerBot",
      arg: { text: "yes" },
      analyticsEvent: "yes_btn",
    };
    const login: ChatAction = { id: 1, text: "Войти", methodName: "onOpenKavoId" };
    setUp({ type: kind, actionList: [answer, login] });
    press("Да");
    press("Да");
    press("Войти");
    expect(calls).toEqual([
      ["onAnswerBot", { text: "yes" }],
      ["onOpenKavoId", {}],
    ]);
    expect(events.mock.calls.filter(([name]) => name !== "debug_btn")).toEqual([["yes_btn"]]);
    await pass(1001);
    press("Да");
    expect(calls).toHaveLength(3);
  },
);

it.each([KIND.FAST_ACTION, KIND.SUGGEST])("buttons of the kind %s tell where they lead away to", (kind) => {
  const links = [{ url: "https://velora.example/pay" }, { url: "https://a.ru/pay" }];
  setUp({ type: kind, actionList: [{ id: 0, text: "Оплатить", methodName: "onAnswerBot", arg: { text: "", links } }] });
  expect(screen.queryByText("a.ru")).not.toBeNull();
});

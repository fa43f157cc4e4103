import { act, fireEvent, render, screen } from "@testing-library/react";
import { CHAT_WIDGET_TYPE as KIND } from "@/library/constants/chat";
import { KAVOID_STEP_TWO } from "@/modules/kavoid/types";
import { dialogs } from "@/platform/dialogs";
import { Analytics } from "@/services/Analytics";
import { Deeplink } from "@/services/Deeplink";
import { makeTestStore } from "@/start/testStore";
import { registerGroupMethods } from "@/store/methods";
import { StoreProvider } from "@/store/StoreProvider";
import type { ChatFile } from "../../types";
import type { ChatViewMessage, MessageWidget, WidgetOf } from "../../view";
import { Bubble } from "../Bubble";
import { Reply, Widget } from ".";

jest.mock("@/platform/VideoPlayer", () => ({ VideoPlayer: () => null }));

const calls: [name: string, given: unknown][] = [];
const record = (name: string) => (given: unknown) => () => void calls.push([name, given]);
const events = jest.spyOn(Analytics, "customEvent").mockImplementation();
const linking = jest.spyOn(Deeplink, "onLinking").mockResolvedValue(undefined);

beforeEach(() => {
  jest.clearAllMocks();
  calls.length = 0;
  const names = ["onOpenGallery", "onOpenVideoViewer", "onOpenPdf", "onOpenFileViewer", "onOpenDeepLink"];
  const cars = ["onLoadInfoCarInMsg", "openInfoCarInMsg"];
  registerGroupMethods("chat", Object.fromEntries([...names, ...cars].map((name) => [name, record(name)])));
});

const message = (widget?: MessageWidget, more: Partial<ChatViewMessage> = {}): ChatViewMessage => ({
  _id: 7,
  text: "Текст",
  createdAt: 1,
  seq: 3,
  user: { _id: 1, name: "Анна" },
  widget,
  ...more,
});

function show(shown: ChatViewMessage) {
  const store = makeTestStore();
  const page = render(
    <StoreProvider store={store}>
      <Widget message={shown} isCurrentUser={false} isViewable />
    </StoreProvider>,
  );
  return { store, ...page };
}

const file = (id: number, name = `f${id}`): ChatFile => ({ id, uri: ` https://f.ru/${id} `, properties: { name } });
const files = (count: number) => Array.from({ length: count }, (_, id) => file(id));
const ofFiles = (lists: Partial<WidgetOf<"FILE">>): WidgetOf<"FILE"> => ({
  type: KIND.FILE,
  imgList: [],
  videoList: [],
  docList: [],
  anyFileList: [],
  ...lists,
});
const press = (name: string | RegExp) => fireEvent.click(screen.getByRole("button", { name }));

it.each([
  [1, 1, 0],
  [3, 3, 0],
  [4, 4, 0],
  [5, 3, 2],
  [9, 3, 6],
])("of %d photos %d open as themselves, and one tile stands for %s more", (count, alone, rest) => {
  show(message(ofFiles({ imgList: files(count) })));
  expect(screen.getAllByRole("button", { name: /^Фото/ })).toHaveLength(alone);
  if (rest) expect(screen.getByText(`+${rest}`)).toBeTruthy();
  press(rest ? `Ещё ${rest}` : `Фото ${count}`);
  const galleryPhoto = files(count).map(({ id, uri }) => ({ id, source: { uri } }));
  const initPosition = rest ? 3 : count - 1;
  expect(calls).toEqual([["onOpenGallery", { initPosition, galleryPhoto, renderHeader: expect.any(Function) }]]);
});

it("a covered video opens, too", async () => {
  show(message(ofFiles({ videoList: files(5) })));
  await act(() => import("@/platform/VideoPlayer"));
  press("Ещё 2");
  expect(calls).toEqual([["onOpenVideoViewer", { source: { uri: "https://f.ru/3" }, onShare: expect.any(Function) }]]);
});

it("documents open once they are on the server, or can't get there", () => {
  const widget = ofFiles({ docList: [file(1, "a.pdf")], anyFileList: [file(2, "b.txt")] });
  const open = () => {
    press("a.pdf");
    press("b.txt");
    return calls.splice(0).map(([name]) => name);
  };
  const { unmount } = show(message(widget, { isNotSend: true }));
  expect(open()).toEqual([]);
  unmount();
  show(message(widget, { isNotSend: true, isErrorSend: true }));
  expect(open()).toEqual(["onOpenPdf", "onOpenFileViewer"]);
});

it.each<[string, RegExp, Partial<WidgetOf<"FILE">>]>([
  ["photo", /^Фото 1/, { imgList: files(1) }],
  ["tile that stands for more photos", /^Ещё 2/, { imgList: files(5) }],
  ["video", /^Видео/, { videoList: files(1) }],
  ["PDF", /^a.pdf/, { docList: [file(1, "a.pdf")] }],
  ["document", /^b.txt/, { anyFileList: [file(1, "b.txt")] }],
])("a long press on a %s opens the message's menu in place of the file", async (_what, name, lists) => {
  jest.useFakeTimers();
  const alert = jest.spyOn(dialogs, "alert").mockImplementation();
  render(
    <StoreProvider store={makeTestStore()}>
      <Bubble message={message(ofFiles(lists))} isCurrentUser={false} hasHeader isViewable onScrollToMsg={jest.fn()} />
    </StoreProvider>,
  );
  await act(() => import("@/platform/VideoPlayer"));
  const button = screen.getByRole("button", { name });
  fireEvent.mouseDown(button, { buttons: 1 });
  act(() => jest.advanceTimersByTime(1000));
  fireEvent.mouseUp(button);
  fireEvent.click(button);
  jest.useRealTimers();
  expect(alert.mock.calls.map(([title]) => title)).toEqual(["Что сделать?"]);
  expect(calls).toEqual([]);
});

it("a car is loaded by its card, which says of it what is known", () => {
  const car = { type: KIND.CAR_LINK, uuid: "u", link: "https://v.ru/cars/u", host: "v.ru", name: " ", info: " года" };
  const { unmount } = show(message(car));
  expect(screen.queryByText(/года/)).toBeNull();
  fireEvent.click(screen.getByText("v.ru"));
  expect(calls).toEqual([
    ["onLoadInfoCarInMsg", { uuid: "u" }],
    ["openInfoCarInMsg", { uuid: "u", link: car.link }],
  ]);
  unmount();
  show(message({ ...car, name: "Kia Rio", info: "Kia Rio 2020 года" }));
  expect(screen.getByText("Kia Rio 2020 года")).toBeTruthy();
});

it("a button of a message reports its event, not its text, and opens its links", async () => {
  const uri = [{ url: "https://v.ru/1" }, { url: "https://v.ru/2" }];
  const buttons = [
    { text: "Оплатить ", uri, type: "kavopay", analyticsEvent: "pay" },
    { text: "Пётр, 89001234567", uri },
  ];
  show(message({ type: KIND.BTN_LINKS, title: "Счёт", buttons }));
  press("Оплатить");
  press(/^Пётр/);
  await act(() => new Promise<void>((resolve) => requestAnimationFrame(() => resolve())));
  expect(events.mock.calls).toEqual([["pay"]]);
  expect(calls).toEqual([
    ["onOpenDeepLink", { uri }],
    ["onOpenDeepLink", { uri }],
  ]);
});

it.each([
  ["https://www.velora.example/pay", undefined],
  ["https://id.kavo.example/pay", undefined],
  ["velora://velora.example/wallet", undefined],
  ["https://velora.example.a.ru/pay", "velora.example.a.ru"],
  ["https://velora.example@a.ru/pay", "a.ru"],
  ["https:a.ru/pay?https://velora.example", "a.ru"],
  ["www.a.ru:8080", "www.a.ru:8080"],
])("a bill that leads to %s tells of the host: %s", (url, host) => {
  const buttons = [{ text: "Оплатить", uri: [{ url: "https://velora.example/pay" }, { url }] }];
  const { container } = show(message({ type: KIND.BTN_LINKS, title: "", buttons }));
  expect(container.textContent).toBe(`Оплатить${host ?? ""}`);
});

it("the identity service is reached by the message's links, unless a login is under way", () => {
  const { store } = show(message({ type: KIND.KAVOID_AUTH_BUTTON, uri: [{ url: "a" }, { url: "b" }] }));
  press("Войти по Каво ID");
  expect(linking.mock.calls).toEqual([[["a", "b"], { from: "from_chat_link", isFromOutside: true }]]);
  act(() => void store.dispatch({ type: KAVOID_STEP_TWO }));
  fireEvent.click(screen.getByRole("button"));
  expect(linking).toHaveBeenCalledTimes(1);
});

const CAR = { type: KIND.CAR_LINK, uuid: "u", link: "", host: "", info: "" };
it.each<[string, MessageWidget | undefined]>([
  ["Текст", undefined],
  ["Видео", ofFiles({ videoList: files(1), imgList: files(1) })],
  ["Фотография", ofFiles({ imgList: files(1), docList: files(1) })],
  ["a.pdf", ofFiles({ docList: [file(1, "a.pdf")], anyFileList: files(1) })],
  ["Документ", ofFiles({ docList: [file(1, "")] })],
  ["Файл", ofFiles({ anyFileList: [file(1, "")] })],
  ["Ссылка на машину", { ...CAR, name: " " }],
  ["Kia Rio", { ...CAR, name: "Kia Rio" }],
  ["Авторизация", { type: KIND.KAVOID_AUTH_BUTTON, uri: [] }],
  ["Кнопка", { type: KIND.BTN_LINKS, title: "", buttons: [] }],
])("a quote says %s, and leads to its message", (words, widget) => {
  const onScrollToMsg = jest.fn();
  render(<Reply reply={message(widget)} isCurrentUser onScrollToMsg={onScrollToMsg} />);
  fireEvent.click(screen.getByText(words));
  expect(onScrollToMsg).toHaveBeenCalledWith(7, 3);
});

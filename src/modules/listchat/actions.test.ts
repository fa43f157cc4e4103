import { RestV2 } from "@/api";
import { fromDecode } from "@/library/Utils/text";
import { CHAT_SAVE_TARGET, type ChatChannel } from "@/modules/chat/types";
import { PROFILE_LOGOUT } from "@/modules/profile/types";
import { Deeplink } from "@/services/Deeplink";
import { Platform } from "@/services/Platform";
import { Socket } from "@/services/Socket";
import { makeTestStore, restoreSlices, send } from "@/start/testStore";
import { getMethods, registerGroupMethods } from "@/store/methods";
import type { ActionGroup, AppStore, PlainAction } from "@/store/types";
import { FAILED, findFaults, findUnread } from "../../../server/contract/findFaults";
import { events } from "../../../server/contract/live";
import { listchatActions } from "./actions";

const USER = 7;
/** Who receives a message changes nothing here. */
const notices = Object.keys(events).filter((name) => !/^message\/|^msg_received$/.test(name));
const MINUTE = 60_000;

let store: AppStore;
/** What was asked of the chat, the error notice and the offers. */
let calls: [name: string, params: object][];
/** Answers to the calls of the live channel, by name; one that throws refuses. */
let answers: Record<string, (params: Record<string, unknown>) => unknown>;
let asked: [name: string, params: object][];
/** The actions that went through the store. */
let passed: PlainAction[] = [];

const recorder = (group: string): ActionGroup =>
  new Proxy<ActionGroup>(
    {},
    { get: (_group, name) => (params: object) => async () => void calls.push([`${group}.${String(name)}`, params]) },
  );
for (const group of ["chat", "info", "offers"]) registerGroupMethods(group, recorder(group));
const func = { ...getMethods() };

const chat = () => store.getState().chat;
const pass = (ms = 0) => jest.advanceTimersByTimeAsync(ms);
const refuse = (code: number, message: string) => () => {
  throw { isShowErrorApp: true, response: { code, message } };
};
const signIn = (members: object = {}) =>
  restoreSlices(store, { options: { isAuth: true }, user: { id: USER, given_name: "Пётр" }, chat: members });
const keys = () => Object.keys(chat().chats);

const payload = (text: string) => fromDecode({ t: "default", d: { text } });
const channel = (key: string, more: object = {}) => ({
  key,
  meta: fromDecode({ name: key, context_type: key, photo: "p" }),
  seq: 1,
  messages: [{ payload: payload("Здравствуйте!") }, { payload: payload("Спрашивайте") }],
  unread: 2,
  ...more,
});
const offer = (...channels: object[]) =>
  jest.spyOn(RestV2, "request").mockImplementation(async (name) => {
    if (name === "getDefaultChannels") return { channels };
    if (name === "getCar") return { car: { id: 5, uuid: "u", is_new: false, videos: [] } };
    throw new Error(name);
  });
const listGuestChats = () => store.dispatch(listchatActions.createLocalChat({}, func));

beforeEach(() => {
  jest.useFakeTimers();
  store = makeTestStore({ nav: (action) => passed.push(action) });
  calls = [];
  asked = [];
  answers = {};
  jest.spyOn(Socket, "request").mockImplementation(async (name, params) => {
    asked.push([name, params]);
    return (answers[name]?.({ ...params }) ?? []) as never;
  });
});
afterEach(async () => {
  // Guards are shared by the whole app.
  await pass(MINUTE);
  jest.useRealTimers();
  jest.restoreAllMocks();
});

describe("a guest", () => {
  test("gets the chats for everybody, with greetings that are new to a newcomer", async () => {
    const about = fromDecode({ name: "Веста", car_uuid: "u", context_type: "car_buy" });
    offer(channel("common"), channel("", { meta: about, messages: [] }));
    await listGuestChats();
    expect(chat().chats).toMatchObject({
      common: { isLocal: true, name: "common", avatar: "p" },
      1: { isLocal: true, name: "Веста", car: { id: 5 } },
    });
    const [first, second] = Object.values(chat().messages.common);
    expect([first.text.text, second.text.text]).toEqual(["Здравствуйте!", "Спрашивайте"]);
    expect([Date.now() - first.time, Date.now() - second.time]).toEqual([3000, 2000]);
    expect(chat().badge).toEqual({ common: 2 });

    store = makeTestStore();
    restoreSlices(store, { app: { dateFirstOpen: Date.now() - MINUTE } });
    await listGuestChats();
    expect(chat().badge).toEqual({});
  });

  test("keeps his list when the new one can't be read, and loses it to none once he has signed in", async () => {
    offer(channel("common"));
    await listGuestChats();
    const known = chat();
    offer(channel("osago"), channel("credit", { meta: "" }));
    expect(await listGuestChats()).toEqual({});
    expect(chat()).toBe(known);

    const request = offer(channel("osago"));
    const loading = listGuestChats();
    signIn();
    expect(await loading).toEqual({});
    expect(keys()).toEqual(["common"]);
    expect(request).toHaveBeenCalled();
  });
});

describe("with each connection", () => {
  const local = (key: string): ChatChannel => ({ key, name: key, context_type: key, isLocal: true });
  const chats = {
    common: local("common"),
    osago: local("osago"),
    credit: local("credit"),
    own: { key: "own" },
  };
  const sync = () => store.dispatch(listchatActions.syncLoadChats({}, func));
  beforeEach(() => {
    answers.getCommonChannel = () => "support";
    answers.getContextChannel = ({ context_type }) => ({ key: `new_${context_type}`, context_type });
    answers.getChannelInfo = ({ key }) => ({ key, name: " Чат " });
  });

  test.each([
    ["the support chat", "common", "support"],
    ["another chat", "osago", "new_osago"],
  ])("what a guest had begun becomes the user's, while %s stays open", async (_what, open, key) => {
    signIn({ chats, targetIdChat: open });
    restoreSlices(store, { chatDrafts: { texts: { osago: "Сколько?" } } });
    await sync();
    await pass();
    expect(store.getState().chatDrafts.texts).toEqual({ new_osago: "Сколько?" });
    expect(asked.map(([name]) => name)).toEqual([
      "getCommonChannel",
      "getContextChannel",
      "getContextChannel",
      "getChannelInfo",
    ]);
    expect(chat()).toMatchObject({
      managerIdChat: "support",
      targetIdChat: key,
      attach: { support: 9_999_999_999_999 },
    });
    expect(chat().chats).toEqual({ own: { key: "own" }, [key]: { key, name: "Чат" } });
    expect(calls).toEqual([["chat.onInit", { id: key }]]);
  });

  test("what can't be moved is kept, and tried again without another word", async () => {
    answers.getContextChannel = ({ context_type }) =>
      context_type === "osago" ? refuse(500, "internal")() : { key: "new_credit" };
    signIn({ chats, targetIdChat: "credit" });
    const syncing = sync();
    await pass(10_000);
    await syncing;
    expect(asked.filter(([name]) => name === "getContextChannel")).toHaveLength(7);
    expect(keys().sort()).toEqual(["new_credit", "osago", "own"]);
    expect(calls).toMatchObject([
      ["info.onOpenError", { nameAction: "listchat.syncLoadChats" }],
      ["chat.onInit", { id: "new_credit" }],
    ]);

    answers.getCommonChannel = refuse(500, "internal");
    await pass(5000);
    expect(keys().sort()).toEqual(["new_credit", "osago", "own"]);
    answers.getCommonChannel = () => "support";
    answers.getContextChannel = () => ({ key: "new_osago" });
    await pass(10_000);
    expect(keys().sort()).toEqual(["new_credit", "own"]);
    expect(calls).toHaveLength(2);
  });

  test("the chats of a user who leaves meanwhile are nobody's", async () => {
    answers.getContextChannel = refuse(500, "internal");
    signIn({ chats });
    const syncing = sync();
    await pass(1000);
    send(store, PROFILE_LOGOUT);
    await pass(10_000);
    await syncing;
    expect(asked.filter(([name]) => name === "getContextChannel")).toHaveLength(2);
    expect(keys()).toEqual([]);
    expect(calls).toEqual([]);
  });
});

describe("the list of a user", () => {
  test.each([
    [0, 1],
    [14, 1],
    [15, 2],
    [30, 3],
  ])("with %i chats goes on with page %i", async (count, page) => {
    signIn({ chats: Object.fromEntries(Array.from({ length: count }, (_, key) => [`c${key}`, { key: `c${key}` }])) });
    answers.getChannels = () => [{ key: "next" }];
    await store.dispatch(listchatActions.onLoadNextPage({}, func));
    await store.dispatch(listchatActions.onLoadNextPage({}, func));
    await pass(1000);
    expect(asked).toEqual([["getChannels", { user_id: USER, page }]]);
    expect(keys()).toHaveLength(count + 1);
  });

  test("stays when it can't be loaded, and the user is asked", async () => {
    signIn({ chats: { own: { key: "own" } } });
    answers.getChannels = refuse(500, "internal");
    void store.dispatch(listchatActions.onLoadChatList({}, func));
    expect(store.getState().loaded["Listchat/LISTCHAT_LOAD"]).toBe(true);
    await pass(10_000);
    expect(asked).toHaveLength(6);
    expect(store.getState().loaded["Listchat/LISTCHAT_LOAD"]).toBe(false);
    expect(keys()).toEqual(["own"]);
    expect(calls).toMatchObject([["info.onOpenError", { nameAction: "listchat.onLoadChatList" }]]);
  });

  test("without a name holds his guest's chats: there is no live channel to ask", async () => {
    restoreSlices(store, { options: { isAuth: true }, user: { id: USER } });
    offer(channel("common"));
    await listGuestChats();
    await store.dispatch(listchatActions.onLoadChatList({}, func));
    await store.dispatch(listchatActions.onLoadNextPage({}, func));
    await store.dispatch(listchatActions.updateChat({ channel: "common" }, func));
    expect([keys(), asked, calls]).toEqual([["common"], [], []]);
  });

  test("counts what is unread, but for the open chat and what was read elsewhere", async () => {
    signIn({ targetIdChat: "open", badge: { read: 2 } });
    answers.getChannels = () => [
      { key: "open", unread_count: 1 },
      { key: "other", unread_count: 3 },
    ];
    await store.dispatch(listchatActions.onLoadBadge({}, func));
    expect(chat().badge).toEqual({ other: 3 });
  });

  test("shows people by their cards, also who can't be seen or is found late", async () => {
    signIn({ companions: { 1: { name: "Анна", date: Date.now() - 299_000 } } });
    answers.getMembership = ({ user_id }) => {
      if (user_id === 2) return refuse(1000, "PermissionDenied")();
      return asked.filter(([, params]) => "user_id" in params && params.user_id === 3).length > 1
        ? { name: "Пётр" }
        : refuse(500, "internal")();
    };
    const loading = store.dispatch(listchatActions.loadInfoUser({ arrayId: [1, undefined, 2, 3] }, func));
    await pass(2000);
    await loading;
    expect(asked.map(([, params]) => params)).toEqual([{ user_id: 3 }, { user_id: 2 }, { user_id: 3 }]);
    expect(chat().companions).toMatchObject({ 2: { name: "", activity: "offline" }, 3: { name: "Пётр" } });
  });
});

describe("news of the user's chats", () => {
  let tell: (event: object) => Promise<void>;
  beforeEach(async () => {
    signIn({ chats: { a: { key: "a" }, b: { key: "b" } } });
    send(store, CHAT_SAVE_TARGET, { id: "b" });
    answers.getChannelInfo = ({ key }) => ({ key, seq: asked.length });
    const subscribe = jest.spyOn(Socket, "subscribe").mockImplementation();
    await store.dispatch(listchatActions.subscribeEvent({ id: USER }, func));
    const [[name, handler]] = subscribe.mock.calls;
    tell = async (event) => {
      handler(name, { data: event }, { data: null });
      await pass();
    };
  });

  test.each(notices)("%s may lack what the server doesn't need to say, or have null in its place", async (name) => {
    const read = async (event: unknown) => {
      signIn({ chats: { "chat-7": { key: "chat-7" } } });
      calls = [];
      passed = [];
      await tell(Object(event).data);
      const done = [...calls, ...passed];
      return done.length > 0 ? done : FAILED;
    };
    const answer = events[name];
    expect(await findFaults(answer, read, await findUnread(answer, read))).toEqual([]);
  });

  test("a message counts as unread and is confirmed, unless its chat is open or it is the user's own", async () => {
    await tell({ name: "new_msg", channel: "a", user_id: 1, seq: 5 });
    expect(chat()).toMatchObject({ badge: { a: 1 }, chats: { a: { seq: 1 } }, typingChats: { a: { 1: false } } });
    const receipt = { user_id: USER, user_event_id: USER, channel: "a", seq: 5 };
    expect(calls).toEqual([["chat.msgDelivery", receipt]]);
    await tell({ name: "new_msg", channel: "b", user_id: 1, seq: 6 });
    await pass(1000);
    await tell({ name: "new_msg", channel: "a", user_id: String(USER), seq: 7 });
    expect(chat().badge).toEqual({ a: 1 });
    expect(calls).toHaveLength(1);
  });

  test("what the user reads on another device is read here, also while it is still coming", async () => {
    for (const seq of [5, 6, 7]) await tell({ name: "new_msg", channel: "a", user_id: 1, seq });
    answers.getChannelInfo = ({ key }) => ({ key, seq: 7 });
    await pass(1000);
    const read = (seq: number) => tell({ name: "msg_read", channel: "a", user_id: String(USER), seq });
    await read(6);
    expect(chat().badge).toEqual({ a: 1 });
    await read(7);
    expect(chat()).toMatchObject({ badge: {}, chats: { a: { seq: 7 } } });
    expect(chat().chats.a).not.toHaveProperty("seqread");

    const coming = tell({ name: "new_msg", channel: "a", user_id: 1, seq: 8 });
    const reading = read(8);
    await Promise.all([coming, reading]);
    expect(chat().badge).toEqual({});
  });

  test("of a burst the last message is shown, too", async () => {
    for (const seq of [5, 6, 7]) await tell({ name: "new_msg", channel: "a", user_id: 1, seq });
    await pass(1000);
    expect(asked).toHaveLength(2);
    expect(chat()).toMatchObject({ badge: { a: 3 }, chats: { a: { seq: 2 } } });
  });

  test("everybody who types is shown until he stops", async () => {
    await tell({ name: "msg_typing", channel: "a", user_id: USER });
    await tell({ name: "msg_typing", channel: "a", user_id: 1 });
    await pass(3000);
    await tell({ name: "msg_typing", channel: "a", user_id: 2 });
    expect(chat().typingChats).toEqual({ a: { 1: true, 2: true } });
    await pass(2100);
    expect(chat().typingChats).toEqual({ a: { 1: false, 2: true } });
    await pass(3000);
    expect(chat().typingChats).toEqual({ a: { 1: false, 2: false } });
  });

  test("marks, deletions, rights and credits reach their places", async () => {
    await tell({ name: "msg_read", channel: "a", user_id: 1, seq: 5 });
    await tell({ name: "client_can_not_write", channel: "a", data: { value: true } });
    expect(chat().chats.a).toEqual({ key: "a", seqread: 5, bot_info: { client_can_not_write: true } });
    await tell({ name: "new_msg", channel: "a", user_id: 1 });
    await tell({ name: "msg_deleted", channel: "a", data: { message_id: 3 } });
    expect(chat().badge).toEqual({});
    calls = [];
    await tell({ name: "msg_deleted", channel: "b", data: { message_id: 3 } });
    await tell({ name: "client_scorer_got_rating", data: { rating: { financial_status: "good", expired_date: "d" } } });
    await tell({ name: "constructor" });
    expect(calls).toEqual([
      ["chat.deletMsgEvent", { id: 3 }],
      ["offers.onSetCreditRating", { creditRating: { status: "good", expiredDate: "d" } }],
    ]);
  });
});

test("a chat is introduced once, where there is an introduction", async () => {
  const onLinking = jest.spyOn(Deeplink, "onLinking").mockResolvedValue();
  const isHeldBack = (targetChat?: ChatChannel) =>
    store.dispatch(listchatActions.onTryToShowOnboarding({ targetChat }, func));
  const osago = { key: "a", context_type: "osago" };
  expect(await isHeldBack()).toBe(true);
  expect(await isHeldBack(osago)).toBe(false);
  restoreSlices(store, { promo: { popupsV2: [{ alias: "insurance" }] } });
  expect(await isHeldBack({ ...osago, onboarding_was_shown: true })).toBe(false);
  expect(await isHeldBack({ key: "b", context_type: "constructor" })).toBe(false);
  expect(onLinking).not.toHaveBeenCalled();
  expect(await isHeldBack(osago)).toBe(true);
  expect(onLinking.mock.calls[0][0]).toContain("/app/popup?id=insurance");
  jest.spyOn(Platform, "BuildType", "get").mockReturnValue({ ...Platform.BuildType, isAutotest: true });
  expect(await isHeldBack(osago)).toBe(false);
});

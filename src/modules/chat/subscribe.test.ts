import { type Publication, Socket } from "@/services/Socket";
import { makeTestStore, restoreSlices } from "@/start/testStore";
import { getMethods } from "@/store/methods";
import { FAILED, findFaults, findUnread } from "../../../server/contract/findFaults";
import { events } from "../../../server/contract/live";
import { chatActions } from "./actions";

const CHAT = "chat-7";
const LONGER_THAN_GUARDS = 10_000;
const messages = Object.keys(events).filter((name) => name.startsWith("message/"));

/** What a message makes of the open chat, and what is sent because of it. */
async function read(publication: unknown): Promise<unknown> {
  const store = makeTestStore();
  restoreSlices(store, { options: { isAuth: true }, user: { id: 7 }, chat: { targetIdChat: CHAT } });
  const sent: unknown[] = [];
  jest.spyOn(Socket, "request").mockImplementation(async (_name, params) => void sent.push(params) as never);
  const subscribe = jest.spyOn(Socket, "subscribe").mockImplementation(() => {});
  await store.dispatch(chatActions.subscribe({ targetIdChat: CHAT }, getMethods()));

  const { seq, data } = publication as Publication;
  subscribe.mock.lastCall?.[1](CHAT, { seq: seq ?? undefined, data });
  const { targetMessages } = store.getState().chat;
  await jest.advanceTimersByTimeAsync(LONGER_THAN_GUARDS);
  return sent.length > 0 ? { targetMessages, sent } : FAILED;
}

beforeEach(() => void jest.useFakeTimers());
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

test.each(messages)("a live %s may lack what the server doesn't need to say", async (name) => {
  expect(await findFaults(events[name], read, await findUnread(events[name], read))).toEqual([]);
});

import { isObject } from "@/library/Utils/guards";
import { fromDecode, fromEncode } from "@/library/Utils/text";
import { type Publication, Socket } from "@/services/Socket";
import type { Turbine } from "@/services/Socket/types";

export const USER = 7;
const HELPER = 1;
/** The key of no chat at all. */
export const NOBODY = "nobody";
const BROKEN = { code: 0, message: "connection broken" };
const REFUSED = { code: 1000, message: "PermissionDenied" };

interface Stored {
  id: string;
  seq: number;
  user_id: number;
  t: string;
  d: { text?: string };
  ts: number;
}

/** What becomes of a message on its way to the server. */
type Fate = "arrives" | "refused" | "lost" | "answerLost";

/** A small chat server at the other end of the live channel. It answers at once, or when it is told to. */
export function createTestServer() {
  const chats = new Map<string, Stored[]>();
  const handlers = new Map<string, (publication: Publication) => void>();
  const published: { channel: string; name?: string; seq?: number }[] = [];
  const asked: { m: string; [param: string]: unknown }[] = [];
  let answers: { give(): void; fail(): void }[] = [];
  let pushes: (() => void)[] = [];

  const server = {
    isUp: true,
    /** Holds back answers and live messages until `answer` and `push`. */
    isSlow: false,
    fate: (_text?: string): Fate => "arrives",
    /** What else the clients have published, and what they have asked for. */
    published,
    asked,
    messages: (key: string) => chats.get(key) ?? [],
    texts: (key: string) => server.messages(key).map(({ d }) => d.text),
    say: (key: string, text: string) => add(key, HELPER, "default", { text }),
    waiting: () => answers.length,
    answer(place: number) {
      for (const { give } of answers.splice(place, 1)) give();
    },
    push: () => pushes.shift()?.(),
    settle() {
      while (pushes.length > 0) server.push();
      while (answers.length > 0) server.answer(0);
    },
    drop() {
      server.isUp = false;
      const broken = answers;
      answers = [];
      pushes = [];
      for (const { fail } of broken) fail();
    },
    /** A start of the app: nobody listens to what the last one had subscribed. */
    async accept() {
      await Socket.initSocketChat();
      handlers.clear();
      server.isUp = true;
      Socket.setTurbine(turbine);
    },
  };

  function add(key: string, user_id: number, t: string, d: object) {
    const messages = server.messages(key);
    const seq = messages.length + 1;
    // Times come in milliseconds or in seconds.
    const ts = user_id === USER ? Date.now() : Math.floor(Date.now() / 1000);
    const message: Stored = { id: `${key}-${seq}`, seq, user_id, t, d, ts };
    chats.set(key, [...messages, message]);
    const { seq: _seq, ...data } = message;
    if (server.isUp) pushes.push(() => handlers.get(key)?.({ seq, data }));
    if (!server.isSlow) server.settle();
  }

  /** The answer holds what is true now, however late it comes. */
  const reply = <Answer>(value: Answer, isRefused = false) =>
    new Promise<Answer>((resolve, reject) => {
      if (!server.isUp) {
        reject(BROKEN);
        return;
      }
      answers.push({ give: () => (isRefused ? reject(REFUSED) : resolve(value)), fail: () => reject(BROKEN) });
      if (!server.isSlow) server.settle();
    });

  const present = ({ seq, ...payload }: Stored) => ({ id: payload.id, seq, payload: fromDecode(payload) });

  const calls: Record<string, (p: Record<string, unknown>) => object> = {
    GetMembership: () => ({ member: { card: fromDecode({ fn: "Ким", gn: "Анна" }), activity: "online" } }),
    GetChannelInfo: ({ key }) => ({
      channel: {
        key,
        seq: server.messages(String(key)).length,
        meta: fromDecode({ name: key, photo: "", car: "", context_type: key }),
      },
    }),
    GetContextChannel: ({ meta }) => {
      const about = fromEncode(String(meta));
      return { channel: { key: isObject(about) ? about.context_type : "", meta } };
    },
    LoadHistory: ({ chan, seq, seq_to }) => ({
      messages: server
        .messages(String(chan))
        .filter((message) => message.seq > Number(seq) && message.seq <= Number(seq_to))
        .map(present),
    }),
  };

  const turbine: Turbine = {
    setToken() {},
    connect() {},
    disconnect() {},
    on() {},
    subscribe(channel, handler) {
      handlers.set(channel, handler);
      return { unsubscribe: async () => void handlers.delete(channel) };
    },
    rpc({ m, p }) {
      asked.push({ m, ...p });
      return reply({ data: calls[m]?.({ ...p }) ?? {} }, m === "GetChannelInfo" && Reflect.get(p, "key") === NOBODY);
    },
    async publish(channel, data) {
      const { t, d } = data as { t?: string; d: object };
      if (!t) {
        if (isObject(d)) published.push({ channel, ...d });
        return reply({});
      }
      if (!server.isUp) throw BROKEN;
      const fate = server.fate(Reflect.get(d, "text"));
      asked.push({ m: "publish", channel, fate });
      if (fate === "lost") throw BROKEN;
      if (fate === "refused") return reply({}, true);
      add(channel, USER, t, d);
      if (fate === "answerLost") throw BROKEN;
      return reply({});
    },
  };

  return server;
}

export type TestServer = ReturnType<typeof createTestServer>;

import type { Velora } from "../../e2e/harness";
import type { AnswerCase, Call } from "./cases";

/** What went wrong, and at which change. */
export interface Fault {
  at: number;
  change: string;
  error: string;
}

/** What the page offers to the run. */
interface Mutator {
  /** Changes an answer in every way from the given one on, until something goes wrong or so many are through. */
  tryAnswers(one: AnswerCase, from: number, step: number): Promise<{ tried: number; fault?: Fault }>;
  tryLinks(links: string[], from: number): Promise<{ tried: number; fault?: Fault }>;
  tryPushes(pushes: Record<string, string>[], from: number): Promise<{ tried: number; fault?: Fault }>;
  /** What the live channel tells the user of his chats. */
  tryEvents(events: object[], from: number): Promise<{ tried: number; fault?: Fault }>;
  signIn(phone: string): Promise<void>;
  /** Each member of the stored slices in all its changes. */
  changeStored(samples: Record<string, unknown>): Promise<StoredChange[]>;
  /** Replaces what is stored. */
  store(entries: Record<string, object>): Promise<void>;
  errors: string[];
}

export interface StoredChange {
  slice: string;
  member: string;
  original: unknown;
  changed: [name: string, value: unknown][];
}

declare global {
  interface Window {
    mutator: Mutator;
    velora: Velora;
  }
}

/** Runs in the page, before its own scripts: it stands between the app and all that comes from outside. */
export function installMutator(): void {
  const errors: string[] = [];
  const note = (error: unknown) =>
    void errors.push(error instanceof Error ? String(error.stack) : JSON.stringify(error));
  addEventListener("error", ({ error, message }) => note(error ?? message));
  addEventListener("unhandledrejection", ({ reason }) => note(reason));
  const print = console.error;
  console.error = (...values: unknown[]) => {
    // React says so of what an error boundary has caught.
    for (const value of values) if (value instanceof Error) note(value);
    print(...values);
  };
  window.open = () => null;

  /** The app waits before it searches, and before it tries again. */
  let haste = 1;
  const wait = window.setTimeout.bind(window);
  window.setTimeout = ((run: () => void, ms = 0, ...rest: unknown[]) =>
    wait(run, ms / haste, ...rest)) as typeof window.setTimeout;
  const pause = (ms: number) => new Promise((resolve) => wait(resolve, ms));
  const drawn = async () => {
    for (const _frame of [1, 2]) await new Promise((resolve) => requestAnimationFrame(resolve));
    await pause(0);
  };

  type Step = string | number;
  const isRecord = (value: unknown): value is Record<string, unknown> =>
    typeof value === "object" && value !== null && !Array.isArray(value);
  /** Records by id hold entries of one kind, as a list does. */
  const isMap = (record: Record<string, unknown>) => {
    const kinds = Object.values(record).map((entry) => isRecord(entry) && Object.keys(entry).slice(0, 3).join());
    return kinds.length > 1 && kinds[0] !== false && kinds.every((kind) => kind === kinds[0]);
  };
  /** A record that travels as base64 of its JSON text. */
  class Coded {
    constructor(readonly record: Record<string, unknown>) {}
    toJSON = () => btoa(String.fromCharCode(...new TextEncoder().encode(JSON.stringify(this.record))));
  }
  const decode = (text: string): unknown => {
    try {
      return JSON.parse(new TextDecoder().decode(Uint8Array.from(atob(text), (char) => char.charCodeAt(0))));
    } catch {
      return undefined;
    }
  };
  /** Two entries of each list tell as much as a thousand. */
  const shorten = (value: unknown): unknown => {
    if (Array.isArray(value)) return value.slice(0, 2).map(shorten);
    if (typeof value === "string") {
      const record = shorten(decode(value));
      return isRecord(record) ? new Coded(record) : value;
    }
    if (!isRecord(value)) return value;
    const entries = Object.entries(value).slice(0, isMap(value) ? 2 : undefined);
    return Object.fromEntries(entries.map(([key, entry]) => [key, shorten(entry)]));
  };

  const LONG = "long".repeat(100);
  const DATE = /^\d{4}-\d\d-\d\d/;
  const wrongFor = (value: unknown): unknown[] => {
    if (Array.isArray(value)) {
      return [null, {}, "text", [null, ...value], [{}, ...value], ["text", ...value], [...value, ...value]];
    }
    if (isRecord(value)) return [null, [], "text", {}];
    // Each record has something of this name.
    if (typeof value === "string") {
      return [null, {}, [], 5, "__proto__", "", LONG, ...(DATE.test(value) ? ["2026-13-45", "0000-00-00"] : [])];
    }
    return [null, {}, "text", ...(typeof value === "number" ? [0, -1, 1e21] : [])];
  };
  const change = (value: unknown, [step, ...rest]: Step[], wrong: unknown): unknown => {
    if (step === undefined) return wrong;
    if (value instanceof Coded) return new Coded(Object(change(value.record, [step, ...rest], wrong)));
    if (Array.isArray(value)) return value.map((entry, place) => (place === step ? change(entry, rest, wrong) : entry));
    if (!isRecord(value)) return value;
    const { [step]: present, ...others } = value;
    const next = change(present, rest, wrong);
    return next === undefined ? others : { ...others, [step]: next };
  };
  /** Every place of a value with every wrong thing that may stand there; undefined for a missing field. */
  const listChanges = (given: unknown, path: Step[] = []): [path: Step[], wrong: unknown][] => {
    const own = [...wrongFor(given instanceof Coded ? "" : given), ...(path.length > 0 ? [undefined] : [])];
    const value = given instanceof Coded ? given.record : given;
    const inner = Array.isArray(value)
      ? [...value.entries()].slice(0, 1)
      : isRecord(value)
        ? Object.entries(value).slice(0, isMap(value) ? 1 : undefined)
        : [];
    return [
      ...own.map((wrong): [Step[], unknown] => [path, wrong]),
      ...inner.flatMap(([step, entry]) => listChanges(entry, [...path, step])),
    ];
  };
  const nameOf = (path: Step[], wrong: unknown) =>
    `${path.join(".") || "all"} = ${JSON.stringify(wrong)?.slice(0, 60) ?? "missing"}`;

  const known = new Map<string, unknown>();
  let changed: { path: string; data: unknown; isTaken: boolean } | undefined;
  const takeChange = (path: string) => {
    if (changed?.path !== path) return undefined;
    changed.isTaken = true;
    return changed;
  };
  const envelope = (data: unknown) => JSON.stringify({ data: { data } });
  const ask = window.fetch.bind(window);
  window.fetch = async (input, init) => {
    const path = new URL(input instanceof Request ? input.url : input, location.href).pathname;
    const taken = takeChange(path);
    if (taken) return new Response(envelope(taken.data), { headers: { "Content-Type": "application/json" } });
    const answer = await ask(input, init);
    const read = await answer
      .clone()
      .json()
      .catch(() => undefined);
    if (read?.data?.data) known.set(path, read.data.data);
    return answer;
  };

  /** Uploads go this way. */
  window.XMLHttpRequest = class extends XMLHttpRequest {
    private path = "";

    override open(method: string, url: string | URL): void {
      this.path = new URL(url, location.href).pathname;
      super.open(method, url);
    }

    override get responseText(): string {
      const taken = takeChange(this.path);
      if (taken) return envelope(taken.data);
      known.set(this.path, JSON.parse(super.responseText).data?.data);
      return super.responseText;
    }
  };

  /** The live channel: JSON lines, in which a reply carries the id of its command. */
  const Live = window.WebSocket;
  window.WebSocket = class extends Live {
    private readonly asked = new Map<unknown, string>();

    constructor(...address: ConstructorParameters<typeof WebSocket>) {
      super(...address);
      // The first to hear a message gives the others another one.
      this.addEventListener("message", (event) => {
        if (!event.isTrusted) return;
        event.stopImmediatePropagation();
        const lines: string[] = event.data.split("\n");
        const data = lines.map((line) => this.change(line)).join("\n");
        this.dispatchEvent(new MessageEvent("message", { data }));
      });
    }

    override send(lines: string): void {
      for (const line of lines.split("\n")) {
        const { id, rpc } = JSON.parse(line);
        if (rpc) this.asked.set(id, `/live/${rpc.method || rpc.data.m}`);
      }
      super.send(lines);
    }

    private change(line: string): string {
      const { id, rpc } = JSON.parse(line || "{}");
      const path = this.asked.get(id);
      if (!path) return line;
      const taken = takeChange(path);
      if (!taken && rpc) known.set(path, rpc.data);
      return taken ? JSON.stringify({ id, rpc: { data: taken.data } }) : line;
    }
  };

  /** Higher than the ids that the server gives, and new to it after a restart, too. */
  let calls = 100_000 + (Date.now() % 800_000);
  const call = ([action, given = {}]: Call): unknown => {
    calls += 1;
    const { actions, store } = window.velora;
    const [ownAd = ""] = Object.keys(store.getState().ad.cars);
    const text = JSON.stringify(given)
      .replaceAll('"#ad"', ownAd)
      .replaceAll("#login", store.getState().user.stateUser)
      .replaceAll('"#"', String(calls))
      .replaceAll("#", String(calls));
    const params = JSON.parse(text, (_name, value) => (value === "()" ? () => true : value));
    const [group, name] = action.split(".");
    return Reflect.get(Reflect.get(actions, group), name)(params);
  };
  const closeAll = async () => {
    const { Navigation } = window.velora;
    await Navigation.dismissAllOverlay();
    await Navigation.dismissAllModals();
    for (const stack of ["mainStack", "searchStack"]) await Navigation.popToRoot(stack);
  };

  const press = async (text: string) => {
    for (let left = 100; left > 0; left--) {
      const buttons = [...document.querySelectorAll<HTMLElement>("[role=button]")];
      const button = buttons.find(({ textContent }) => textContent === text);
      if (button) return button.click();
      await pause(50);
    }
    throw new Error(`There is no button "${text}"`);
  };

  /** What no user understands. */
  const STRANGE = /.{0,40}(\bNaN\b|\bundefined\b|\de\+\d|\[object |Invalid Date).{0,40}/;
  const noteStrange = () => {
    // biome-ignore lint/performance/useDomNodeTextContent: what is hidden says nothing
    const [found] = STRANGE.exec(document.body.innerText) ?? [];
    if (found) note(`The screen says "${found}"`);
  };

  /** Does one thing after the other until something goes wrong. */
  async function tryAll<One>(
    all: One[],
    from: number,
    step: number,
    name: (one: One) => string,
    run: (one: One) => Promise<void>,
  ) {
    haste = 20;
    let tried = 0;
    for (let at = from; at < all.length; at += step) {
      await run(all[at]).catch(note);
      await drawn();
      noteStrange();
      tried += 1;
      if (errors.length > 0) return { tried, fault: { at, change: name(all[at]), error: errors[0] } };
    }
    return { tried };
  }

  const tables = () =>
    new Promise<IDBDatabase>((resolve, reject) => {
      const opening = indexedDB.open("velora");
      opening.onsuccess = () => resolve(opening.result);
      opening.onerror = () => reject(opening.error);
    });
  const inTable = async <Answer>(work: (table: IDBObjectStore) => IDBRequest<Answer>): Promise<Answer> => {
    const database = await tables();
    const transaction = database.transaction("entries", "readwrite");
    const request = work(transaction.objectStore("entries"));
    await new Promise((resolve) => {
      transaction.oncomplete = resolve;
    });
    database.close();
    return request.result;
  };

  window.mutator = {
    errors,
    async signIn(phone) {
      const { actions, Platform, RestV2, store } = window.velora;
      const { session_id: sessionId } = await RestV2.request("startAuthSessionByPhoneV4", { phone });
      const codes = await (await ask("/_stand/codes")).json();
      const answer = { sessionId, code: Number(codes[phone]), deviceId: Platform.deviceId };
      await RestV2.request("getTokenByPhoneCodeV2", answer);
      store.dispatch({ type: "Kavoid/KAVOID_STEP_TWO_SUCCESS", payload: undefined });
      await actions.kavoid.getInfoUser();
      await actions.adList.onLoadAdsInit();
      for (let left = 100; left > 0 && !store.getState().app.isConnectSocket; left--) await pause(50);
    },

    async tryAnswers({ path, answer: sample, first, ask: asks, open, isScreen, press: button, mayFail }, from, step) {
      const question = async () => {
        if (first) await call(first);
        const asking = call(asks);
        if (button) await press(button);
        await asking;
      };
      if (sample) known.set(path, sample);
      if (open) call(open);
      for (let left = 100; left > 0 && !known.has(path); left--) {
        if (left % 25 === 0) void question();
        await pause(50);
      }
      if (!known.has(path)) throw new Error(`Nothing asks for ${path}`);
      const answer = shorten(known.get(path));
      const result = await tryAll(
        listChanges(answer),
        from,
        step,
        ([place, wrong]) => `${path}: ${nameOf(place, wrong)}`,
        async ([place, wrong]) => {
          if (isScreen) {
            await closeAll();
            window.velora.queryClient.clear();
          }
          const current = { path, data: change(answer, place, wrong), isTaken: false };
          changed = current;
          for (let left = 500; left > 0 && !current.isTaken; left--) {
            // The app may still be busy with the last answer.
            if (left % 250 === 0) void question().catch((error) => mayFail || note(error));
            await pause(10);
          }
          if (!current.isTaken) throw new Error("The app has not asked again");
        },
      );
      changed = undefined;
      if (!result.fault && open) await closeAll();
      return result;
    },

    tryLinks(links, from) {
      const wrong = ["", "null", "{}", "[1]", "-1", '{"a":null}', "%25", "текст"];
      const all = links.flatMap((link) => {
        const [path, query = ""] = link.split("?");
        const fields = [...new URLSearchParams(query)];
        const withFields = (changedFields: string[][]) => `${path}?${new URLSearchParams(changedFields)}`;
        return [
          link,
          path,
          ...wrong.map((value) => `${path}/${encodeURIComponent(value)}`),
          ...fields.flatMap(([name], place) => [
            withFields(fields.toSpliced(place, 1)),
            ...wrong.map((value) => withFields(fields.with(place, [name, value]))),
          ]),
        ];
      });
      return tryAll(all, from, 1, String, async (link) => {
        const { OPEN_SEARCH } = window.velora.Deeplink.links();
        await Promise.race([window.velora.Deeplink.onLinking(OPEN_SEARCH.replace("/app/search", link)), pause(300)]);
        await drawn();
        await closeAll();
      });
    },

    tryPushes(pushes, from) {
      const all = pushes.flatMap((push) =>
        Object.keys(push).flatMap((name) =>
          [undefined, null, "", "null", "{}", "[]", '{"id":{}}', "текст", 5, {}].map((value) => ({
            ...push,
            [name]: value,
          })),
        ),
      );
      return tryAll(
        [...all, {}, null],
        from,
        1,
        (push) => JSON.stringify(push),
        async (data) => {
          window.velora.Firebase.messaging.runAction({ data, notification: { title: "a" } });
          await pause(100);
          await closeAll();
        },
      );
    },

    tryEvents(events, from) {
      const channel = `user_events:${window.velora.store.getState().user.id}`;
      const all = events.flatMap((event) => listChanges(event).map(([path, wrong]) => change(event, path, wrong)));
      return tryAll(
        all,
        from,
        1,
        (data) => JSON.stringify(data),
        async (data) => {
          await ask("/_stand/event", { method: "POST", body: JSON.stringify({ channel, data }) });
          await pause(50);
        },
      );
    },

    async changeStored(samples) {
      const state: Record<string, unknown> = { ...window.velora.store.getState() };
      const slices = await inTable((table) => table.getAllKeys());
      const texts = await inTable((table) => table.getAll());
      return slices.flatMap((key, place) => {
        const slice = String(key);
        const [present, sample] = [state[slice], samples[slice]].map((value) => (isRecord(value) ? value : {}));
        // Some are stored encrypted: their values are those of the state, which may be stored in plain, too.
        const members = Object.keys({ ...JSON.parse(texts[place]), ...sample }).filter((name) => name !== "_persist");
        return members.map((member) => {
          const original = shorten(sample[member] ?? present[member] ?? null);
          const changed = listChanges(original).map(([path, wrong]): [string, unknown] => [
            `${slice}.${member}: ${nameOf(path, wrong)}`,
            change(original, path, wrong),
          ]);
          return { slice, member, original, changed };
        });
      });
    },

    async store(entries) {
      for (const [slice, entry] of Object.entries(entries)) {
        await inTable((table) => table.put(JSON.stringify(entry), slice));
      }
    },
  };
}

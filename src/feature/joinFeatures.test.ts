import { readdirSync } from "node:fs";
import { join } from "node:path";
import { features } from "@/modules/features";
import { APP_INIT, APP_UPDATE_NET_CONNECTED } from "@/store/app/types";
import { createReducer } from "@/store/createReducer";
import type { AppStore } from "@/store/types";
import type { Feature } from "./Feature";
import { joinFeatures, type Missing } from "./joinFeatures";
import { shows } from "./shows";

test.each<[string, Feature]>([
  ["screens", { screens: { search: () => null } }],
  ["slices", { slices: { story: (state) => state as never } }],
  ["actions", { actions: { search: {} as never } }],
])("two doors can't claim one name among their %s", (part, door) => {
  expect(() => joinFeatures([...features, door])).toThrow(`among their ${part}`);
});

test("every folder of a feature is on the map", () => {
  const folders = readdirSync(join(__dirname, "../modules"), { withFileTypes: true }).filter((one) =>
    one.isDirectory(),
  );
  const unlisted = folders.filter(({ name }) => !features.includes(require(`@/modules/${name}`)[name]));
  expect(unlisted.map(({ name }) => name)).toEqual([]);
});

test("a report that fails breaks neither the dispatch nor the navigation", () => {
  const opened = jest.fn();
  const door: Feature = {
    reports: {
      [APP_INIT]() {
        throw new Error("no report");
      },
    },
    nav: { [APP_INIT]: opened },
  };
  const { effects } = joinFeatures([...features, door]);
  effects.analytics?.({ type: APP_INIT });
  effects.nav?.({ type: APP_INIT });
  expect(opened).toHaveBeenCalledWith({}, APP_INIT);
});

type Door = (typeof features)[number];

/** Never called: the type check proves that the compiler refuses each of these. */
void function refused(store: AppStore, missing: Missing<Exclude<Door, { slices: { chat: unknown } }>>) {
  // @ts-expect-error the field is called `status`
  store.dispatch({ type: APP_UPDATE_NET_CONNECTED, payload: { isOnline: true } });
  // @ts-expect-error the payload is missing
  store.dispatch({ type: APP_UPDATE_NET_CONNECTED });
  // @ts-expect-error nobody declared the type
  store.dispatch({ type: "App/UNDECLARED" });

  // @ts-expect-error a reducer reads a field that the payload doesn't have
  createReducer(true, { [APP_UPDATE_NET_CONNECTED]: (_state, { isOnline }) => isOnline });
  // @ts-expect-error a reducer waits for a type that nobody declared
  createReducer(true, { "App/UNDECLARED": () => false });
  // @ts-expect-error so does a door
  ({ reports: { "App/UNDECLARED": () => undefined } }) satisfies Feature;

  // @ts-expect-error nothing ends the request: its spinner would turn for ever
  ({ busy: [APP_INIT] }) satisfies Feature;

  // @ts-expect-error no door brings the slice `chat`
  missing satisfies never;

  const door = { slices: { chat: (state) => state as never } } satisfies Feature;
  // @ts-expect-error the map doesn't say what the slice holds
  shows(door, "a chat");
  // @ts-expect-error it tells of one that belongs to another feature
  shows(door, "a chat", { chat: "messages", story: "stories" });
};

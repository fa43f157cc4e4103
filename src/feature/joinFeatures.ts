import { log } from "@/library/log";
import type { ActionEffects, FeatureParts } from "@/store/configureStore";
import { type MethodRegistry, registerGroupMethods } from "@/store/methods";
import { LOGOUT } from "@/store/rootReducer";
import type { PlainAction } from "@/store/types";
import type { Effects, Feature } from "./Feature";
import { close } from "./navigation";
import type { Screens } from "./screens";

export type KeysOf<Door, Part extends keyof Feature> = Door extends { [part in Part]: infer Named }
  ? Named extends unknown
    ? keyof Named
    : never
  : never;

/** Slices, groups and screens that were declared, but that no door brings. */
export type Missing<Door> =
  | Exclude<keyof FeatureParts["slices"], KeysOf<Door, "slices">>
  | Exclude<keyof MethodRegistry, "app" | KeysOf<Door, "actions">>
  | Exclude<keyof Screens, KeysOf<Door, "screens">>;

/** Two doors may not claim the same name. */
function merge<Part extends keyof Feature>(features: readonly Feature[], part: Part): NonNullable<Feature[Part]> {
  const merged = {};
  for (const feature of features) {
    for (const name of Object.keys(feature[part] ?? {})) {
      if (Object.hasOwn(merged, name)) throw new Error(`Two features have "${name}" among their ${part}`);
    }
    Object.assign(merged, feature[part]);
  }
  return merged as NonNullable<Feature[Part]>;
}

/** What an action does besides changing the state: one look-up, as in the reducers. */
function run(effects: Effects) {
  const table = new Map<string, (payload: never, type: never) => void>(Object.entries(effects));
  return ({ type, payload }: PlainAction): void => table.get(type)?.((payload ?? {}) as never, type as never);
}

/** Makes one app of its features. */
export function joinFeatures(features: readonly Feature[]) {
  for (const [name, group] of Object.entries(merge(features, "actions"))) registerGroupMethods(name, group);
  const report = run(merge(features, "reports"));
  const closePersonal = () => {
    for (const name of features.flatMap(({ personal = [] }) => personal)) close(name)();
  };
  const effects: ActionEffects = {
    /** Runs within the dispatch, which it must never break. */
    analytics(action) {
      try {
        report(action);
      } catch (error) {
        log("@analytics", "not reported", action.type, String(error));
      }
    },
    nav: run(merge([...features, { nav: { [LOGOUT]: closePersonal } }], "nav")),
  };
  return {
    /** For the store. */
    parts: {
      slices: merge(features, "slices") as FeatureParts["slices"],
      stays: merge(features, "stays"),
      returns: merge(features, "returns"),
      stored: merge(features, "stored"),
      open: merge(features, "open"),
      busy: features.flatMap(({ busy = [] }) => busy),
    } satisfies FeatureParts,
    effects,
    screens: merge(features, "screens"),
    links: merge(features, "links"),
  };
}

import { log } from "@/library/log";
import type { ActionEffects, FeatureParts } from "@/store/configureStore";
import { type MethodRegistry, registerGroupMethods } from "@/store/methods";
import type { ActionType, Payload } from "@/store/payloads";
import type { PlainAction } from "@/store/types";
import type { Effects, Feature } from "./Feature";

type KeysOf<Door, Part extends keyof Feature> = Door extends { [part in Part]: infer Named } ? keyof Named : never;

/** What was declared and is offered by no door: a list of features that lacks something doesn't compile. */
type Missing<Door> =
  | Exclude<keyof FeatureParts["slices"], KeysOf<Door, "slices">>
  | Exclude<keyof MethodRegistry, "app" | KeysOf<Door, "actions">>;

/** Two doors may not claim the same name. */
function merge<Part extends keyof Feature>(features: readonly Feature[], part: Part): NonNullable<Feature[Part]> {
  const merged = {};
  for (const feature of features) {
    for (const name of Object.keys(feature[part] ?? {})) {
      if (name in merged) throw new Error(`Two features have "${name}" among their ${part}`);
    }
    Object.assign(merged, feature[part]);
  }
  return merged as NonNullable<Feature[Part]>;
}

function run(effects: Effects) {
  const table = new Map<string, (payload: Payload, type: ActionType) => void>(Object.entries(effects) as never);
  return ({ type, payload }: PlainAction): void => table.get(type)?.((payload ?? {}) as Payload, type as ActionType);
}

/** Makes one app of its features. */
export function joinFeatures<Door extends Feature>(
  features: readonly Door[] & ([Missing<Door>] extends [never] ? unknown : { missing: Missing<Door> }),
) {
  for (const [name, group] of Object.entries(merge(features, "actions"))) registerGroupMethods(name, group);
  const report = run(merge(features, "reports"));
  const effects: ActionEffects = {
    /** Runs within the dispatch, which it must never break. */
    analytics(action) {
      try {
        report(action);
      } catch (error) {
        log("@analytics", "not reported", action.type, String(error));
      }
    },
    nav: run(merge(features, "nav")),
  };
  return {
    /** For the store. */
    parts: {
      slices: merge(features, "slices") as FeatureParts["slices"],
      stored: merge(features, "stored"),
      busy: features.flatMap(({ busy = [] }) => busy),
    } satisfies FeatureParts,
    effects,
    screens: merge(features, "screens"),
    links: merge(features, "links"),
  };
}

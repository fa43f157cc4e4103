import { lazyScreen } from "@/library/screens";
import { untilLoaded } from "@/library/Utils/timing";
import type { ScreenComponent } from "@/platform/navigator/types";
import type { ActionGroup } from "@/store/types";

type Names<Code, Kind> = { [name in keyof Code]: Code[name] extends Kind ? name : never }[keyof Code];
type Method = ActionGroup[string];

const read = (record: object, name: PropertyKey) => Reflect.get(record, name);

const parts: (() => Promise<unknown>)[] = [];

/** Fetches the code of all features, one after the other: whoever needs it then finds it there. */
export async function fetchLaterCode(): Promise<void> {
  for (const load of parts) await load();
}

/**
 * The code of a feature that the first screen does without. It is fetched once that screen stands, or earlier when
 * something of it is asked for. A call that comes before it waits, then runs.
 */
export function laterCode<Code extends object>(load: () => Promise<Code>) {
  let arrived: Code | undefined;
  let arriving: Promise<Code> | undefined;
  const arrive = () => {
    arriving ??= untilLoaded(load).then((code) => {
      arrived = code;
      return code;
    });
    return arriving;
  };
  parts.push(arrive);

  return {
    /** A group that the code exports. What the start needs of it at once can be given here. */
    group<Name extends Names<Code, ActionGroup>>(name: Name, atOnce: object & Partial<Code[Name]> = {}): Code[Name] {
      const methodOf = (code: object, method: PropertyKey): Method => read(read(code, name), method);
      const callLater =
        (method: PropertyKey): Method =>
        (...given) =>
          arrived
            ? methodOf(arrived, method)(...given)
            : async (dispatch) => dispatch(methodOf(await arrive(), method)(...given));
      const standIn: unknown = new Proxy(atOnce, {
        get: (known, method) => read(known, method) ?? callLater(method),
      });
      // It answers to every name of the group with an action that does the same.
      return standIn as Code[Name];
    },

    /** A screen that the code exports. A clear one leaves the screen below in sight until it is there. */
    screen<Name extends Names<Code, ScreenComponent>>(name: Name, options?: { isClear?: boolean }): ScreenComponent {
      return lazyScreen(async () => read(await load(), name), options);
    },
  };
}

import type { ComponentType } from "react";
import { CANCELLED } from "@/api";
import { type LazyOptions, lazyScreen } from "@/library/screens";
import { untilLoaded } from "@/library/Utils/timing";
import { appWindow } from "@/platform/appWindow";
import { untilIdle } from "@/platform/idle";
import type { ScreenComponent, ScreenIdentity } from "@/platform/navigator/types";
import { watch } from "@/store/session";
import type { ActionGroup, InfoUrl } from "@/store/types";
import type { Screens } from "./screens";

type Names<Code, Kind> = { [name in keyof Code]: Code[name] extends Kind ? name : never }[keyof Code];
type Method = ActionGroup[string];
/** What a screen can't do without is declared in `Screens`: else whoever opens it isn't asked for it. */
type OpenableScreen = ComponentType<ScreenIdentity> | Screens[keyof Screens];

const isFromOutside = ({ infoUrl }: { infoUrl?: Partial<InfoUrl> } = {}) => Boolean(infoUrl?.isFromOutside);

type Parts = (() => Promise<unknown>)[];
/** What most users open next, and the rest. */
const [next, others]: Parts[] = [[], []];

async function fetchEach(parts: Parts): Promise<void> {
  for (const fetchPart of parts) {
    await untilIdle();
    await fetchPart();
  }
}

/** Prefetch: gets all code in advance, one part after the other while the app is idle: nobody waits for it later. */
export async function fetchLaterCode(): Promise<void> {
  await fetchEach(next);
  await untilLoaded(appWindow.fetchCode);
  await fetchEach(others);
}

/**
 * Lazy loading: the code of a feature that the first screen can do without. It is fetched once that screen is drawn, or
 * earlier when somebody needs it. What most users open next is fetched before the rest.
 */
export function laterCode<Code extends object>(load: () => Promise<Code>, { isNext = false } = {}) {
  let code: Code | undefined;
  let loading: Promise<Code> | undefined;
  const fetchCode = () => {
    loading ??= untilLoaded(load).then((loaded) => {
      code = loaded;
      return loaded;
    });
    return loading;
  };
  (isNext ? next : others).push(fetchCode);

  return {
    /**
     * A group that the code exports. An action that is called before the code is there waits for it, then runs; what
     * the start can't wait for is given here, as `atOnce`. What one user has asked for isn't done for the next: then the
     * call is cancelled, unless it is named in `forAll`, such as the loading of what everybody sees.
     */
    group<Name extends Names<Code, ActionGroup>>(
      name: Name,
      atOnce: Partial<Code[Name]> = {},
      forAll: readonly (keyof Code[Name])[] = [],
    ): Code[Name] {
      const callLater =
        (method: PropertyKey): Method =>
        (...given) => {
          const call = (loaded: Code) => Reflect.get(loaded[name] as ActionGroup, method)(...given);
          if (code) return call(code);
          return (dispatch, getState) => {
            const isSameUser = watch(getState, { login: true });
            // Who follows a link while the server ends his login still wants to see what it names.
            const isLink = isFromOutside(given[0]);
            const isWanted = () =>
              isSameUser() || forAll.some((known) => known === method) || (isLink && !getState().options.isAuth);
            const answer = fetchCode().then((loaded) => {
              if (isWanted()) return dispatch(call(loaded));
              // Most callers don't wait for it.
              answer.catch(() => undefined);
              throw CANCELLED;
            });
            return answer;
          };
        };
      // It answers to every name of the group with an action that does the same.
      return new Proxy(atOnce, {
        get: (known, method) => Reflect.get(known, method) ?? callLater(method),
      }) as Code[Name];
    },

    /**
     * A screen that the code exports. A clear one leaves the screen below in sight until it is there. It loads the code
     * itself, since it offers to try again when that fails; the bundler fetches a file only once.
     */
    screen<Name extends Names<Code, ScreenComponent>>(
      name: Code[Name] extends OpenableScreen ? Name : "a screen whose properties are declared in Screens",
      options?: Omit<LazyOptions, "known">,
    ): ScreenComponent {
      const read = (loaded: Code) => loaded[name as Name] as ScreenComponent;
      return lazyScreen(async () => read(await load()), { ...options, known: () => code && read(code) });
    },
  };
}

import { useEffect, useEffectEvent, useState } from "react";
import { useSelector } from "react-redux";
import { log } from "@/library/log";
import { useAppear } from "@/platform/navigator/useAppear";
import type { ActionType } from "@/store/payloads";
import { slIsAuth } from "@/store/selectors/user";
import type { RootState } from "@/store/types";

/** A request by the type of the action that brings its answer, without "_SUCCESS". */
type Answered<T = ActionType> = T extends `${infer Request}_SUCCESS` ? Request : never;

export interface UserListSource {
  /** The requests that bring it. */
  requests: readonly Answered[];
  /** Loads it; ends when the answer has come. What a guest doesn't have may end without a request. */
  onLoad(): Promise<unknown>;
  /** When to load what is known already: as the screen is opened, or each time it comes to the front. By default never. */
  loads?: "opened" | "shown";
}

/** What is known of something that belongs to the user, whoever has loaded it. */
export function useUserList({ requests, onLoad, loads }: UserListSource) {
  const isAuth = useSelector(slIsAuth);
  const answer = useSelector(({ answers }: RootState) => {
    const known = requests.map((type) => answers[type]);
    return known.includes(true) ? true : known.find((one) => one !== undefined);
  });
  const isBusy = useSelector(({ loaded }: RootState) => requests.some((type) => loaded[type]));
  /** What the screen or a press has asked for: its call is under way, then perhaps an older one that it has joined. */
  const [awaited, setAwaited] = useState<"call" | "older">();
  if (awaited === "older" && !isBusy) setAwaited(undefined);
  /** How the last call ended, and for whom: a user has what a guest had not. */
  const [call, setCall] = useState<{ isAuth: boolean; isDone: boolean }>();

  const retry = async () => {
    setAwaited("call");
    try {
      await onLoad();
      setAwaited("older");
      // Of a load that was under way already, its own end tells.
      if (!isBusy) setCall({ isAuth, isDone: true });
    } catch (error) {
      log.warn("@ui", "a list can't be loaded", error);
      setAwaited(undefined);
      setCall({ isAuth, isDone: false });
    }
  };
  const [isOpened, setOpened] = useState(false);
  useAppear(() => {
    setOpened(true);
    if (answer !== true || loads === "shown" || (loads === "opened" && !isOpened)) void retry();
  });
  // A login loads what its user has. When it ends, nobody else asks what a guest has.
  const followLogout = useEffectEvent(() => void (isOpened && retry()));
  useEffect(() => {
    if (!isAuth) followLogout();
  }, [isAuth]);

  const isKnown = answer ?? (call?.isAuth === isAuth ? call.isDone : undefined);
  // What the app tries by itself doesn't take "Повторить" away from under the user's finger.
  const hasFailed = isKnown === false && isOpened && !awaited;
  const state = isKnown ? "known" : hasFailed ? "failed" : "loading";
  return { state, isBusy, retry: () => void retry() } as const;
}

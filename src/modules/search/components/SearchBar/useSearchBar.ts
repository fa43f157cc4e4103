import { useEffect, useEffectEvent, useRef, useState } from "react";
import type { View } from "react-native";
import { sleep } from "@/library/Utils/timing";
import { moveFocus } from "@/platform/accessibility";
import { back } from "@/platform/back";
import { MOVE_MS } from "./constants";

const RESTING = {
  isStaticBarShown: true,
  isHeaderShown: true,
  isFilterShown: true,
  isAtTop: false,
  isOnWayUp: false,
};

interface Options {
  /** Opens the suggestions, which call back when they close. */
  onOpenSuggest(params: { onCloseSuggest(): void }): void;
}

/** Hands the bar over to the suggestions and takes it back: it moves up while everything else fades. */
export function useSearchBar({ onOpenSuggest }: Options) {
  const [state, setState] = useState({ ...RESTING, scrollY: 0 });
  const [searchBarYOffset, setSearchBarYOffset] = useState<number>();
  const scrollY = useRef(0);
  /** Only the newest move may end with something. */
  const move = useRef(0);
  const isReturning = useRef(false);
  const press = useRef<View>(null);
  const hasReturned = useRef(false);
  useEffect(
    () => () => {
      move.current += 1;
    },
    [],
  );

  const change = (news: Partial<typeof state>) => setState((old) => ({ ...old, ...news }));
  const start = () => {
    move.current += 1;
    const own = move.current;
    return () => own === move.current;
  };

  const handleCloseSuggest = async () => {
    const isNewest = start();
    isReturning.current = true;
    change({ isFilterShown: true, isHeaderShown: true, isAtTop: false, isOnWayUp: false, scrollY: scrollY.current });
    await sleep(MOVE_MS);
    if (!isNewest()) return;
    isReturning.current = false;
    hasReturned.current = true;
    change({ isStaticBarShown: true });
  };
  const handleOpenSuggest = async () => {
    const isNewest = start();
    isReturning.current = false;
    change({ isStaticBarShown: false, isOnWayUp: true, scrollY: scrollY.current });
    await sleep(0);
    if (!isNewest()) return;
    change({ isHeaderShown: false, isFilterShown: false, isAtTop: true });
    await sleep(MOVE_MS);
    if (!isNewest()) return;
    change({ isOnWayUp: false });
    onOpenSuggest({ onCloseSuggest: handleCloseSuggest });
  };
  const rest = () => {
    // The screen also appears as the suggestions go; the bar is on its way then.
    if (isReturning.current) return;
    start();
    change(RESTING);
  };
  /** Another screen came first: the suggestions would lie over it. */
  const leave = () => {
    if (state.isOnWayUp) rest();
  };

  useEffect(() => {
    if (state.isStaticBarShown && hasReturned.current) moveFocus(press.current);
    hasReturned.current = false;
  }, [state.isStaticBarShown]);

  const turnBack = useEffectEvent(() => {
    void handleCloseSuggest();
    return true;
  });
  useEffect(() => (state.isOnWayUp ? back.listen(() => turnBack()) : undefined), [state.isOnWayUp]);

  return {
    ...state,
    press,
    searchBarYOffset,
    setSearchBarYOffset,
    /** Told of every scroll step: the bar leaves the content from where it is seen. */
    onScrollTo(y: number) {
      scrollY.current = y;
    },
    handleOpenSuggest,
    handleCloseSuggest,
    rest,
    leave,
  };
}

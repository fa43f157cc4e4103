import { act, render } from "@testing-library/react";
import { Text } from "react-native";
import { BuildType, type BuildTypeName, Platform, type PlatformTypeName } from "@/services/Platform";
import { makeTestStore } from "@/start/testStore";
import { StoreProvider } from "@/store/StoreProvider";
import { slAccess } from "@/store/selectors/user";
import type { AppStore, RootState } from "@/store/types";
import { AccessLayer } from "./AccessLayer";

interface User {
  isAuth: boolean;
  hash?: string;
  isDemoMode: boolean;
}

/** A store whose user can be changed at will. */
function makeStore(user: User) {
  const store = makeTestStore();
  const withUser = ({ isAuth, hash, isDemoMode }: User): RootState => {
    const state = store.getState();
    return {
      ...state,
      options: { ...state.options, isAuth },
      user: { ...state.user, kavo_id_hash: hash },
      dev: { ...state.dev, isDemoMode },
    };
  };
  let state = withUser(user);
  const listeners = new Set<() => void>();
  const changing: AppStore = {
    dispatch: store.dispatch,
    getState: () => state,
    subscribe: (listener) => {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
  };
  const change = (next: User) => {
    state = withUser(next);
    for (const listener of listeners) listener();
  };
  return { store: changing, change };
}

const signedOut = { isAuth: false, isDemoMode: true };
const byPhone = { isAuth: true, hash: "", isDemoMode: false };
const byService = { isAuth: true, hash: "abc", isDemoMode: true };
const leftBehind = { isAuth: false, hash: "abc", isDemoMode: false };

test.each<[PlatformTypeName, BuildTypeName, User[]]>([
  ["android", BuildType.PROD, [signedOut, byPhone, byService, leftBehind]],
  ["ios", BuildType.PROD, [byService]],
  ["ios", BuildType.STAGE, [byService]],
  ["ios", BuildType.DEV, [byPhone, leftBehind]],
])("on %s, %s, the right users see what is behind the gate, as soon as they sign in", (os, build, allowed) => {
  jest.replaceProperty(Platform, "platformType", os);
  Platform.buildType = build;
  // A device doesn't change its system, so the selector need not look again.
  slAccess.memoizedResultFunc.clearCache();
  const { store, change } = makeStore(signedOut);
  const { container } = render(
    <StoreProvider store={store}>
      <AccessLayer>
        <Text>offers</Text>
      </AccessLayer>
    </StoreProvider>,
  );
  for (const user of [signedOut, byPhone, byService, leftBehind]) {
    act(() => change(user));
    expect([user, container.textContent]).toEqual([user, allowed.includes(user) ? "offers" : ""]);
  }
});

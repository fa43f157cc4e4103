import { act, render, renderHook } from "@testing-library/react";
import { LogFile } from "@/library/log";
import { KAVOID_SET_ACCOUNTS_MERGING_MODE } from "@/modules/kavoid/types";
import { makeTestStore } from "@/start/testStore";
import { APP_UPDATE_NET_CONNECTED } from "./app/types";
import { type BoundProps, bind } from "./bind";
import { getMethods, registerGroupMethods } from "./methods";
import { StoreProvider } from "./StoreProvider";
import type { RootState } from "./types";
import { useActions } from "./useActions";

const received = jest.fn();
const group = {
  onOpen:
    (...given: unknown[]) =>
    () => {
      received(...given);
      return given.length;
    },
};
/** The compiler knows only the groups of features. */
const undeclared = (name: string) => name as never;
const mapState = ({ lastActionType }: { lastActionType: string }) => ({ lastActionType });
type Props = BoundProps<ReturnType<typeof mapState>, typeof group> & { title: string };

test("a bound screen gets the mapped state and its group, called without the registry; the log tells of each call", () => {
  const written = jest.spyOn(LogFile, "write").mockImplementation();
  const early = getMethods();
  let props: Props | undefined;
  const Screen = bind(
    mapState,
    group,
    undeclared("probe"),
  )((given: Props) => {
    props = given;
    return null;
  });
  const store = makeTestStore();
  render(
    <StoreProvider store={store}>
      <Screen title="Any" />
    </StoreProvider>,
  );

  expect(props).toMatchObject({ title: "Any", lastActionType: store.getState().lastActionType });
  expect(props?.onOpen()).toBe(2);
  expect(written).toHaveBeenLastCalledWith("info", "@func", "probe.onOpen");
  expect(received).toHaveBeenLastCalledWith({}, early);
  props?.onOpen(undefined);
  expect(received).toHaveBeenLastCalledWith(undefined, early);
  props?.onOpen(1, 2);
  expect(received).toHaveBeenLastCalledWith(1, 2, early);
});

test("an action redraws only the screens that read what it changed", () => {
  const drawn: string[] = [];
  const screen = (name: string, mapState: (state: RootState) => object) =>
    bind(mapState, {}, undeclared(name))(() => void drawn.push(name));
  const Profile = screen("profile", ({ user }) => ({ name: user.given_name, email: user.email }));
  const Offline = screen("offline", ({ app }) => ({ isOnline: app.isNetConnected }));
  const store = makeTestStore();
  render(
    <StoreProvider store={store}>
      <Profile />
      <Offline />
    </StoreProvider>,
  );
  drawn.length = 0;
  act(() => {
    store.dispatch({ type: APP_UPDATE_NET_CONNECTED, payload: { status: false } });
    store.dispatch({ type: KAVOID_SET_ACCOUNTS_MERGING_MODE });
  });
  expect(drawn).toEqual(["offline"]);
});

test("a component's actions stay the same from one render to the next, and follow a group whose code has arrived", () => {
  const store = makeTestStore();
  const { result, rerender } = renderHook(useActions, {
    wrapper: ({ children }) => <StoreProvider store={store}>{children}</StoreProvider>,
  });
  const { show } = result.current.offline;
  rerender();
  expect(result.current.offline.show).toBe(show);

  registerGroupMethods("offline", { show: group.onOpen });
  expect(show()).toBe(2);
  expect(received).toHaveBeenLastCalledWith({}, getMethods());
});

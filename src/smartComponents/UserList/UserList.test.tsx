import { act, fireEvent, render, screen } from "@testing-library/react";
import { Toast } from "@/library/Toast";
import { Text } from "@/library/UI/Text";
import { makeTestStore, send } from "@/start/testStore";
import type { ActionType } from "@/store/payloads";
import { StoreProvider } from "@/store/StoreProvider";
import { UserList } from "./UserList";

const FAILED = "Не удалось загрузить";

/** How a load ends: without a request, as it does for a guest, when nothing is said. */
type Answer = ActionType | "an error";

async function open(answer?: Answer, isAuth = false) {
  const store = makeTestStore();
  if (isAuth) send(store, "Kavoid/KAVOID_STEP_TWO_SUCCESS");
  const next = { answer };
  const onLoad = jest.fn(async () => {
    await Promise.resolve();
    if (next.answer === "an error") throw new Error("no code");
    if (next.answer) send(store, next.answer);
  });
  const draw = (data: string[]) => (
    <StoreProvider store={store}>
      <UserList
        requests={["Reports/REPORTS_LOAD_INIT", "Favorites/FAVORITES_LOAD_CARS"]}
        onLoad={onLoad}
        empty={<Text>Пусто</Text>}
        data={data}
        renderItem={({ item }) => <Text>{item}</Text>}
      />
    </StoreProvider>
  );
  const { rerender } = render(draw([]));
  const first = screen.queryByRole("progressbar");
  await act(async () => {});
  return { first, next, onLoad, store, show: (rows: string[]) => rerender(draw(rows)) };
}

async function pull(text: string) {
  const target = screen.getByText(text);
  const touch = (clientY: number) => {
    const touches = [{ identifier: 1, target, clientY, clientX: 0 }];
    return { touches, changedTouches: touches };
  };
  await act(async () => {
    fireEvent.touchStart(target, touch(100));
    fireEvent.touchMove(target, touch(300));
    fireEvent.touchEnd(target, { ...touch(300), touches: [] });
  });
}

test.each<[Answer | undefined, string]>([
  ["Reports/REPORTS_LOAD_INIT_SUCCESS", "Пусто"],
  ["Reports/REPORTS_LOAD_INIT_FAILD", FAILED],
  ["an error", FAILED],
  [undefined, "Пусто"],
])("waits first; after %s it says %s, and can be pulled there", async (answer, text) => {
  const { first, onLoad } = await open(answer);
  expect(first).not.toBeNull();
  expect(screen.getByText(text)).toBeTruthy();
  await pull(text);
  expect(onLoad).toHaveBeenCalledTimes(2);
  expect(screen.queryByRole("progressbar")).toBeNull();
});

test("a later failure takes nothing away and is told, and a login makes it unknown what there is", async () => {
  const { next, show, store } = await open("Reports/REPORTS_LOAD_INIT_SUCCESS");
  show(["Отчет"]);
  next.answer = "Reports/REPORTS_LOAD_INIT_FAILD";
  const told = jest.spyOn(Toast, "short").mockImplementation(() => undefined);
  await pull("Отчет");
  expect(told).toHaveBeenCalledWith("Не удалось обновить");
  expect(screen.getByText("Отчет")).toBeTruthy();
  expect(screen.queryByText(FAILED)).toBeNull();
  show([]);
  act(() => void send(store, "Kavoid/KAVOID_STEP_TWO_SUCCESS"));
  expect(screen.queryByText("Пусто")).toBeNull();
  expect(screen.queryByRole("progressbar")).not.toBeNull();
});

test("once a login has ended, it loads what a guest has", async () => {
  const { next, store } = await open("Reports/REPORTS_LOAD_INIT_SUCCESS", true);
  next.answer = undefined;
  await act(async () => void send(store, "Profile/PROFILE_LOGOUT"));
  expect(screen.getByText("Пусто")).toBeTruthy();
});

test("what the app tries by itself leaves the button where it is; a press waits for it", async () => {
  const { next, store } = await open("Favorites/FAVORITES_LOAD_CARS_FAILD");
  act(() => void send(store, "Favorites/FAVORITES_LOAD_CARS"));
  next.answer = undefined;
  await act(async () => void fireEvent.click(screen.getByText("Повторить")));
  expect(screen.queryByRole("progressbar")).not.toBeNull();
  act(() => void send(store, "Favorites/FAVORITES_LOAD_CARS_FAILD"));
  expect(screen.getByText("Повторить")).toBeTruthy();
});

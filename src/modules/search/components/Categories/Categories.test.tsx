import { act, render, screen } from "@testing-library/react";
import { FirstScreen } from "@/services/FirstScreen";
import { makeTestStore } from "@/start/testStore";
import { StoreProvider } from "@/store/StoreProvider";
import { CardAuto } from "./CardAuto";
import { FirstCategory } from "./Categories";

test("cars that don't come hold the rest of the start back for a moment only", async () => {
  jest.useFakeTimers();
  render(
    <StoreProvider store={makeTestStore()}>
      <FirstCategory />
    </StoreProvider>,
  );
  expect(FirstScreen.stands.isReached()).toBe(false);
  await act(() => jest.advanceTimersByTimeAsync(2000));
  expect(FirstScreen.stands.isReached()).toBe(true);
});

test("a car without a title of its own is named by its brand, model and generation; what it lacks leaves no gap", () => {
  const car = { id: 1, uuid: "a", videos: [], brand: "Audi", model: "A4", folder: { generation_name: "B9" } };
  render(<CardAuto data={{ ...car, is_new: true, year: 2026, transmission_drive: "полный" }} />);
  expect(screen.getByText("Audi A4 B9")).toBeTruthy();
  expect(screen.getByText(/2026, полный привод$/)).toBeTruthy();
  expect(screen.queryByText(/₽/)).toBeNull();
});

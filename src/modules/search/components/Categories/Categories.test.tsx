import { act, render } from "@testing-library/react";
import { FirstScreen } from "@/services/FirstScreen";
import { makeTestStore } from "@/start/testStore";
import { StoreProvider } from "@/store/StoreProvider";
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

import { act, fireEvent, render, screen } from "@testing-library/react";
import { RestV2 } from "@/api";
import { makeTestStore } from "@/start/testStore";
import { StoreProvider } from "@/store/StoreProvider";
import { actionsOf } from "@/store/useActions";
import { MainScreen } from "./MainScreen";

test("brands that didn't come are asked for at a press", async () => {
  const request = jest.spyOn(RestV2, "request").mockRejectedValue(new Error("offline"));
  const countAsked = () => request.mock.calls.filter(([name]) => name === "getBrands").length;
  const store = makeTestStore();
  const stack = { push: jest.fn(), pop: jest.fn(), popToTop: jest.fn() };
  render(
    <StoreProvider store={store}>
      <MainScreen stack={stack} />
    </StoreProvider>,
  );
  await act(() => actionsOf(store).filter.onLoadBrand());
  expect(countAsked()).toBe(1);
  await act(async () => fireEvent.click(screen.getByRole("button", { name: "Повторить" })));
  expect(countAsked()).toBe(2);
});

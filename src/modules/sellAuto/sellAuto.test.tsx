import { fireEvent, render, screen, waitFor } from "@testing-library/react";
import { DictionaryAlias } from "@/library/constants/dictionary";
import { Analytics } from "@/services/Analytics";
import { Deeplink } from "@/services/Deeplink";
import { makeTestStore, restoreSlices } from "@/start/testStore";
import { StoreProvider } from "@/store/StoreProvider";
import { SellAutoScreen } from "./SellAutoScreen";

const done: unknown[] = [];

beforeEach(() => {
  jest.spyOn(Analytics, "customEvent").mockImplementation((name, params) => {
    if (name === "sell_auto_click_btn") done.push(params);
  });
  jest.spyOn(Deeplink, "onLinking").mockImplementation(async (link) => void done.push(link));
});

function open(value?: object) {
  const store = makeTestStore({ analytics: ({ type }) => done.push(type) });
  const constant = { id: 1, alias: "", value };
  restoreSlices(store, { dictionaries: { constantsSupport: { [DictionaryAlias.SellAutoScreen]: constant } } });
  done.length = 0;
  render(
    <StoreProvider store={store}>
      <SellAutoScreen componentId="sellAuto" fromLabel="from_profile" />
    </StoreProvider>,
  );
}

test("the chosen way opens once the screen is closed, and learns where the user came from", async () => {
  open();
  fireEvent.click(screen.getByRole("radio", { name: "Создать объявление" }));
  fireEvent.click(screen.getByRole("radio", { name: "Выкупим авто" }));
  fireEvent.click(screen.getByRole("button", { name: "Оценить авто" }));
  const link = "https://velora.example/sell_car_velora?from=from_profile&utm_source=Duz&utm_medium=sellcar";
  await waitFor(() => expect(done).toEqual(["SellAuto/CLOSE", { type: "buyout" }, link]));
});

test("what the server describes takes the place of the built-in ways, even without any", () => {
  open({ title: "Продаёте?", backButtonText: "Позже", tabs: null });
  expect(screen.queryByText("Выкупим авто")).toBeNull();
  fireEvent.click(screen.getByRole("button", { name: "Позже" }));
  expect(done).toEqual(["SellAuto/CLOSE"]);
});

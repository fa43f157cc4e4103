import { render } from "@testing-library/react";
import { makeTestStore, restoreSlices } from "@/start/testStore";
import { StoreProvider } from "@/store/StoreProvider";
import { PriceDetails } from "./PriceDetails";

test("a row of a kind that the app doesn't know leaves no gap behind", () => {
  const store = makeTestStore();
  const discountItemsMap = {
    price: { type: "price", title: "Цена" },
    bonus: { type: "bonus", title: "Баллы" },
    total: { type: "total", title: "Итого" },
  };
  const value = { discountList: Object.keys(discountItemsMap), discountItemsMap };
  restoreSlices(store, {
    dictionaries: { constantsSupport: { "infocar.car_price_details_config": { value } } },
    searcher: { openCar: { id: 1, prices: { discounts: {}, price: 3, bonus: 2, total: 1 } } },
  });
  const draw = () =>
    render(
      <StoreProvider store={store}>
        <PriceDetails />
      </StoreProvider>,
    );
  const { container } = draw();
  expect(container.textContent).toBe("Возможные скидкиЦена3\u00a0₽Итого1\u00a0₽");
  const heights = [...container.querySelectorAll<HTMLElement>("[style*=height]")].map(({ style }) => style.height);
  expect(heights).toEqual(["0px", "0px", "0px"]);
});

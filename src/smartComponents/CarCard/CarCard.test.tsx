import { render } from "@testing-library/react";
import { makeTestStore, restoreSlices } from "@/start/testStore";
import { StoreProvider } from "@/store/StoreProvider";
import { slFavorites } from "@/store/selectors/cars/lists";
import { CarCard } from ".";

it("tells of a new price and of a sale once the list has learned of them", () => {
  const store = makeTestStore();
  const draw = (news: object) => {
    const car = { id: 1, uuid: "u1", idTime: 1, brand: "Kia", model: "Rio", videos: [], ...news };
    const [card] = slFavorites(restoreSlices(store, { favorites: { cars: { u1: car } } }));
    return (
      <StoreProvider store={store}>
        <CarCard card={card} accessibilityLabel="" onPressCard={jest.fn()} onPressFavorites={jest.fn()} />
      </StoreProvider>
    );
  };
  const { rerender, container } = render(draw({ price: 930_000 }));
  expect(container.textContent).toContain("930 000");
  rerender(draw({ price: 890_000 }));
  expect(container.textContent).toContain("890 000");
  rerender(draw({ price: 890_000, is_published: false }));
  expect(container.textContent).toContain("Объявление снято с публикации");
});

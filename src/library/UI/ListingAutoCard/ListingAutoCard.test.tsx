import { act, fireEvent, render, screen } from "@testing-library/react";
import { ListingAutoCard, type ListingAutoCardProps } from ".";

const WIDTH = 400;
beforeAll(() => {
  Object.defineProperty(document.documentElement, "clientWidth", { value: WIDTH });
  fireEvent(window, new Event("resize"));
});

const photosOf = (car: string) =>
  ["1", "2", "3"].map((id) => ({ id, type: "image" as const, source: { uri: `/${car}-${id}.png` } }));
const photos = () => [...document.querySelectorAll("img")].map((picture) => picture.getAttribute("src"));

const draw = (props: ListingAutoCardProps) => render(<ListingAutoCard name="Лада" {...props} />);
const scrollTo = (slides: number) =>
  act(() => {
    const row = screen.getByRole("group");
    row.scrollLeft = slides * WIDTH;
    fireEvent.scroll(row);
  });

it("asks for the next photo when the one on show is there or has been passed", () => {
  draw({ galleryItems: photosOf("a") });
  expect(photos()).toEqual(["/a-1.png"]);
  fireEvent.load(document.querySelectorAll("img")[0]);
  expect(photos()).toEqual(["/a-1.png", "/a-2.png"]);
  scrollTo(1);
  expect(photos()).toEqual(["/a-1.png", "/a-2.png", "/a-3.png"]);
});

it("tells of a slide once it covers half of the window, and of none beyond the ends", () => {
  const onSlideChange = jest.fn();
  draw({ galleryItems: photosOf("a"), onSlideChange });
  const calls = [0.49, 0.5, 1, 0.4, -2, 2, 9].map((slides) => {
    scrollTo(slides);
    return onSlideChange.mock.calls.length;
  });
  expect(calls).toEqual([0, 1, 1, 2, 2, 3, 3]);
});

it("begins with the first photo when its place in the list goes to another car", () => {
  const { rerender } = draw({ galleryItems: photosOf("a") });
  scrollTo(2);
  rerender(<ListingAutoCard name="Киа" galleryItems={photosOf("b")} />);
  expect(photos()).toEqual(["/b-1.png"]);
});

it("is drawn again only when its own car changes, and its photos only when they do", () => {
  const drawn = new Set<string>();
  const watched = (id: string) =>
    new Proxy(photosOf(id), {
      get(photos, key) {
        drawn.add(id);
        return Reflect.get(photos, key);
      },
    });
  const cars = ["a", "b", "c"].map((id) => ({ id, name: id, galleryItems: watched(id) }));
  const list = (shown: typeof cars) => shown.map(({ id, ...car }) => <ListingAutoCard key={id} {...car} />);
  const { rerender } = render(list(cars));
  expect(drawn.size).toBe(3);
  drawn.clear();
  const [, row] = screen.getAllByRole("group");
  rerender(list(cars.map((car) => (car.id === "b" ? { ...car, name: "new", galleryItems: watched("b") } : car))));
  expect([...drawn]).toEqual(["b"]);
  expect(screen.getAllByRole("group")[1]).toBe(row);
});

it("draws what it was given, and a dash for a fact that is missing", () => {
  const text = () => document.body.textContent;
  const { rerender } = draw({ price: "100 ₽", pricePrefix: "от", characterstics: [{ id: "1", label: "Новый" }] });
  expect(text()).toBe("Ладаот 100 ₽Новый———");
  rerender(<ListingAutoCard name="" price="" pricePrefix="от" characterstics={[]} />);
  expect(text()).toBe("————");
  rerender(<ListingAutoCard />);
  expect(text()).toBe("");
});

it("opens by photo and by text; without an owner's action there is nothing to press", () => {
  const onPress = jest.fn();
  const { rerender } = draw({ galleryItems: photosOf("a"), onPress });
  fireEvent.click(screen.getByLabelText("Лада, фото 1 из 3"));
  fireEvent.click(screen.getByText("Лада"));
  expect(onPress).toHaveBeenCalledTimes(2);
  rerender(<ListingAutoCard name="Лада" galleryItems={photosOf("a")} />);
  expect(screen.queryAllByRole("button")).toEqual([]);
});

import { cleanup, fireEvent, render, screen } from "@testing-library/react";
import { Text } from "../Text";
import { CardAuto, type CardAutoProps } from ".";

const photoList = ["p1", "p2", "p3"].map((id) => ({ id, source: { uri: `/${id}.png` } }));
const car: CardAutoProps = { idCar: "u1", name: "Лада", photoList, isPublished: true, price: "1 250 000" };
const photos = () => [...document.querySelectorAll('img[src^="/p"]')].map((picture) => picture.getAttribute("src"));
const shows = (price: string) => document.body.textContent?.includes(`${price}\u00a0₽`);

it("asks for one photo until it is there, and for the next one as the user comes nearer", () => {
  render(<CardAuto {...car} />);
  expect(photos()).toEqual(["/p1.png"]);
  fireEvent.load(document.querySelectorAll("img")[0]);
  expect(photos()).toEqual(["/p1.png", "/p2.png"]);
});

it("keeps to one photo when the car is no longer offered, and still opens it", () => {
  const onAction = jest.fn();
  render(<CardAuto {...car} isPublished={false} onAction={onAction} />);
  fireEvent.load(document.querySelectorAll("img")[0]);
  expect(photos()).toEqual(["/p1.png"]);
  expect(document.body.textContent).toContain("Объявление снято с публикации. Попробуйте подобрать");
  fireEvent.click(screen.getByLabelText("Лада, фото 1 из 3"));
  expect(onAction).toHaveBeenCalledWith("u1");
});

it("opens the credit and not the car when the payment is pressed", () => {
  const calls: string[] = [];
  const credit = { onAction: () => calls.push("car"), onPressCredit: () => calls.push("credit") };
  render(<CardAuto {...car} {...credit} creditPrice="25 000" renderSpecialComponent={() => <Text>heart</Text>} />);
  const payment = screen.getByText(/25 000/);
  expect(payment.textContent).toBe("от 25 000\u00a0₽/мес");
  expect(shows("1 250 000")).toBe(true);
  fireEvent.click(payment);
  fireEvent.click(screen.getByText("heart"));
  expect(calls).toEqual(["credit"]);
  fireEvent.click(screen.getByText("Лада"));
  expect(calls).toEqual(["credit", "car"]);
  cleanup();
  render(<CardAuto {...car} {...credit} onPressCredit={undefined} creditPrice="25 000" />);
  fireEvent.click(screen.getByText(/25 000/));
  expect(calls).toEqual(["credit", "car"]);
});

it("draws again only for its tags, its mark and another car, but presses for the properties of the moment", () => {
  const onAction = jest.fn();
  const { rerender } = render(<CardAuto {...car} />);
  rerender(<CardAuto {...car} price="900 000" onAction={onAction} />);
  expect(shows("1 250 000")).toBe(true);
  fireEvent.click(screen.getByText("Лада"));
  expect(onAction).toHaveBeenCalledWith("u1");
  rerender(<CardAuto {...car} price="900 000" isFavorites />);
  expect(shows("900 000")).toBe(true);
  rerender(<CardAuto {...car} price="700 000" isFavorites idCar="u2" />);
  expect(shows("700 000")).toBe(true);
});

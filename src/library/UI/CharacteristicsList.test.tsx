import { fireEvent, render, screen } from "@testing-library/react";
import { CharacteristicsList } from "./CharacteristicsList";

const characteristics = [{ id: "vin", title: "VIN", value: "XTA", adReview: { message: " Не совпадает " } }];
const detailsCar = [{ id: "color", title: "Цвет", value: "Белый", adReview: { message: "  " } }];
const isHidden = () => screen.getByText("Цвет").closest('[style*="height: 0px"]') !== null;

it("hides the details of a published ad until they are asked for", () => {
  const { rerender } = render(<CharacteristicsList isPublished {...{ characteristics, detailsCar }} />);
  expect([isHidden(), screen.queryByText("Не совпадает") !== null]).toEqual([true, true]);
  fireEvent.click(screen.getByText("Посмотреть все"));
  expect(isHidden()).toBe(false);
  fireEvent.click(screen.getByText("Скрыть"));
  expect(isHidden()).toBe(true);

  rerender(<CharacteristicsList isPublished={false} {...{ characteristics, detailsCar }} />);
  expect([isHidden(), screen.queryByRole("button")]).toEqual([false, null]);
  rerender(<CharacteristicsList isPublished characteristics={characteristics} detailsCar={[]} />);
  expect(screen.queryByRole("button")).toBeNull();
});

import { act, renderHook } from "@testing-library/react";
import { Utils } from "./helpers";
import { useForceUpdate } from "./Utils/view";

test("isObject of the whole set answers true or false only", () => {
  expect([{}, [], null, 0].map(Utils.isObject)).toEqual([true, false, false, false]);
});

const place = (element: Element, left: number, top: number) => {
  const frame = { x: left, y: top, left, top, width: 30, height: 40, right: left + 30, bottom: top + 40 };
  jest.spyOn(element, "getBoundingClientRect").mockReturnValue({ ...frame, toJSON: () => frame });
  return element;
};

test("a view is measured in the one that holds it, as long as both are shown", async () => {
  document.body.innerHTML = "<section><i></i></section>";
  const outer = place(document.getElementsByTagName("section")[0], 10, 100);
  const inner = place(document.getElementsByTagName("i")[0], 15, 250);

  await expect(Utils.measureLayoutSync(outer, inner)).resolves.toEqual({ left: 5, top: 150, width: 30, height: 40 });
  const size = await new Promise((resolve) => Utils.measureView(inner, resolve));
  expect(size).toEqual({ x: 5, y: 150, width: 30, height: 40 });
  inner.remove();
  await expect(Utils.measureLayoutSync(outer, inner)).rejects.toBeUndefined();
  await expect(Utils.measureLayoutSync(null, outer)).rejects.toBeUndefined();
});

test("useForceUpdate gives one function that draws the component again", () => {
  let drawn = 0;
  const { result } = renderHook(() => {
    drawn += 1;
    return useForceUpdate();
  });
  const update = result.current;
  act(update);
  expect([drawn, result.current]).toEqual([2, update]);
});

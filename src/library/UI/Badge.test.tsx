import { render } from "@testing-library/react";
import { Badge, type BadgeProps } from "./Badge";

test.each<[BadgeProps, string, boolean]>([
  [{ newCount: 5, maxCount: 3 }, "3+", true],
  [{ newCount: 3, maxCount: 3 }, "3", true],
  [{ newCount: "5", maxCount: 3 }, "5", true],
  [{ newCount: true }, "", true],
  [{ newCount: 0 }, "0", false],
  [{}, "", false],
])("%j reads %p", (props, label, isSeen) => {
  const { container } = render(<Badge {...props} />);
  const bubble = container.firstElementChild;
  if (!(bubble instanceof HTMLElement)) throw new Error("nothing was drawn");
  expect(bubble.textContent).toBe(label);
  expect(getComputedStyle(bubble).transform).toBe(`scale(${isSeen ? 1 : 0})`);
  expect(bubble.inert).toBe(!isSeen);
});

import { render } from "@testing-library/react";
import { type SellFlyerBlock, SellFlyerBuilder, type SellFlyerBuilderProps } from "./SellFlyerBuilder";

const part = (type: "title" | "caption" | "listItem" | "button"): SellFlyerBlock => ({ type, text: type });

it.each<[string, Partial<SellFlyerBuilderProps>, number[]]>([
  ["the larger room counts", { blocks: [part("title"), part("listItem"), part("listItem")] }, [8, 0]],
  ["no gap around a single part", { blocks: [part("title")] }, []],
  ["none beside a kind without room", { blocks: [part("title"), part("button")], indentMap: { title: 20 } }, [0]],
])("%s", (_what, props, gaps) => {
  const { container } = render(<SellFlyerBuilder blocks={[]} {...props} />);
  const heights = [...(container.firstElementChild?.children ?? [])]
    .filter((child) => child.textContent === "")
    .map((gap) => Number.parseFloat(getComputedStyle(gap).height));
  expect(heights).toEqual(gaps);
});

import { fireEvent, render, screen } from "@testing-library/react";
import { Text } from "react-native";
import { Button } from "./Button";
import { CollapsibleList } from "./CollapsibleList";

const draw = (items: string[], isCollapsed?: boolean) => (
  <CollapsibleList
    items={items}
    isCollapsed={isCollapsed}
    visibleItemsNumberWhenCollapsed={2}
    renderItem={(item) => <Text key={item}>{item}</Text>}
    renderCollapseButton={(state) => (
      <Button
        simple
        text={state.isCollapsed ? "Ещё" : "Свернуть"}
        onAction={() => state.setCollapsed(!state.isCollapsed)}
      />
    )}
  />
);

test("the button folds and unfolds until the owner changes its mind", () => {
  const items = ["Audi", "BMW", "Lada"];
  const { rerender } = render(draw(items));
  const isFolded = () => {
    let node: HTMLElement | null = screen.getByText("Lada");
    while (node && !node.inert) node = node.parentElement;
    return node !== null;
  };
  expect(isFolded()).toBe(true);
  fireEvent.click(screen.getByText("Ещё"));
  expect(isFolded()).toBe(false);
  rerender(draw(items, true));
  expect(isFolded()).toBe(true);
  fireEvent.click(screen.getByText("Ещё"));
  rerender(draw(items, true));
  expect(isFolded()).toBe(false);

  rerender(draw(items.slice(1), true));
  expect(screen.queryByRole("button")).toBeNull();
});

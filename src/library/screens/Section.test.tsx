import { fireEvent, render, screen } from "@testing-library/react";
import { Text } from "react-native";
import { Ziraderiror } from "@/services/Ziraderiror";
import { Section } from "./Section";

interface Car {
  title: string;
}
const Cars = ({ list }: { list: Car[] }) => list.map(({ title }) => <Text key={title}>{title}</Text>);

test("a section that can't be drawn forgets what it was drawn from, and the rest of the screen stays", () => {
  jest.spyOn(console, "error").mockReturnValue();
  const reported = jest.spyOn(Ziraderiror, "captureException");
  let list: Car[] = JSON.parse("[null]");
  const onFail = jest.fn(() => {
    list = [];
  });
  const onRetry = jest.fn(() => {
    list = [{ title: "Седан" }];
  });
  const home = () => (
    <>
      <Text>Главная</Text>
      <Section onFail={onFail} onRetry={onRetry}>
        <Cars list={list} />
      </Section>
    </>
  );
  const page = render(home());
  expect(screen.getByText("Главная")).toBeTruthy();
  expect([onFail.mock.calls.length, onRetry.mock.calls.length, reported.mock.calls.length]).toEqual([1, 0, 1]);
  page.rerender(home());
  fireEvent.click(screen.getByText("Повторить"));
  page.rerender(home());
  expect(page.container.textContent).toBe("ГлавнаяСедан");
  expect([onFail.mock.calls.length, onRetry.mock.calls.length, reported.mock.calls.length]).toEqual([1, 1, 1]);
});

test("a section whose data could not be loaded offers another try until they are there", () => {
  const onRetry = jest.fn();
  const section = render(<Section hasFailed onRetry={onRetry} />);
  fireEvent.click(screen.getByText("Повторить"));
  expect(onRetry).toHaveBeenCalledTimes(1);
  expect(screen.getByText("Повторить")).toBeTruthy();
  section.rerender(
    <Section onRetry={onRetry}>
      <Text>Седан</Text>
    </Section>,
  );
  expect(section.container.textContent).toBe("Седан");
});

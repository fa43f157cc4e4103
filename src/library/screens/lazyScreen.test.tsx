import { fireEvent, render, screen } from "@testing-library/react";
import type { ScreenComponent } from "@/platform/navigator/types";
import { lazyScreen } from "./lazyScreen";

jest.mock("@/services/Navigation", () => ({ Navigation: { bindComponent: () => () => undefined } }));

const Page = ({ title }: { title: string }) => <h1>{title}</h1>;
const ToCome = () => <Page title="…" />;

test("code that fails to load is asked for once more, then the user may try again; later it is there at once", async () => {
  const load = jest.fn(async () => Page);
  load.mockRejectedValueOnce(new Error("no network"));
  load.mockRejectedValueOnce(new Error("no network"));
  const Screen: ScreenComponent = lazyScreen(load);
  const first = render(<Screen title="Машины" />);
  fireEvent.click(await screen.findByText("Повторить"));
  expect(await screen.findByText("Машины")).toBeTruthy();
  expect(load).toHaveBeenCalledTimes(3);

  first.unmount();
  render(<Screen title="Отчёты" />);
  expect(screen.getByText("Отчёты")).toBeTruthy();
});

test("something stands there until the code has come; code that has come already is used at once", async () => {
  const Screen: ScreenComponent = lazyScreen(async () => Page, { ToCome });
  const first = render(<Screen title="Машины" />);
  expect(screen.getByText("…")).toBeTruthy();
  expect(await screen.findByText("Машины")).toBeTruthy();
  first.unmount();
  const Known: ScreenComponent = lazyScreen(async () => Page, { ToCome, known: () => Page });
  render(<Known title="Отчёты" />);
  expect(screen.getByText("Отчёты")).toBeTruthy();
});

test("code that takes long has a spinner in its place, unless the screen below is to be seen", () => {
  const wait = async () => new Promise<ScreenComponent>(() => {});
  for (const isClear of [false, true]) {
    const Screen: ScreenComponent = lazyScreen(wait, { isClear });
    const { unmount } = render(<Screen />);
    expect(screen.queryAllByRole("progressbar")).toHaveLength(isClear ? 0 : 1);
    unmount();
  }
});

test("one failure passes unseen", async () => {
  const load = jest.fn(async () => Page);
  load.mockRejectedValueOnce(new Error("no network"));
  const Screen: ScreenComponent = lazyScreen(load);
  render(<Screen title="Машины" />);
  expect(await screen.findByText("Машины")).toBeTruthy();
});

import { fireEvent, render } from "@testing-library/react";
import { Image, type ImageProps } from "./Image";

const draw = (props: ImageProps) => {
  const { container } = render(<Image {...props} />);
  return { container, picture: () => container.querySelector("img") };
};
const SOURCE = { uri: "https://pictures.example/1.jpg" };

const fail = (picture: HTMLImageElement | null) => {
  if (picture) fireEvent.error(picture);
};

test("a broken fast picture is loaded four times in all, then told once; the initials stay", () => {
  const onError = jest.fn();
  const onLoadEnd = jest.fn();
  const { container, picture } = draw({ source: SOURCE, isFast: true, text: "аб", onError, onLoadEnd });
  const loaded = new Set<HTMLImageElement | null>();
  for (let load = 1; load <= 4; load++) {
    expect(onError).not.toHaveBeenCalled();
    loaded.add(picture());
    fail(picture());
  }
  expect(loaded.size).toBe(4);
  expect(onError).toHaveBeenCalledTimes(1);
  expect(onLoadEnd).toHaveBeenCalledTimes(4);
  expect(container.textContent).toBe("АБ");
});

test("another picture gets as many tries", () => {
  const onError = jest.fn();
  const show = (name: string) => <Image isFast source={`https://pictures.example/${name}`} onError={onError} />;
  const { container, rerender } = render(show("1.jpg"));
  const failTimes = (times: number) => {
    for (let load = 1; load <= times; load++) fail(container.querySelector("img"));
  };
  failTimes(3);
  rerender(show("2.jpg"));
  failTimes(3);
  expect(onError).not.toHaveBeenCalled();
  failTimes(1);
  expect(onError).toHaveBeenCalledTimes(1);
});

test.each([
  ["fast", true],
  ["plain", false],
])("a %s picture that failed without a network is loaded when that is back", (_kind, isFast) => {
  const { picture } = draw({ source: SOURCE, isFast });
  const online = jest.spyOn(navigator, "onLine", "get").mockReturnValue(false);
  for (let load = 1; load <= 4; load++) fail(picture());
  const last = picture();
  online.mockReturnValue(true);
  fireEvent.online(window);
  expect(picture()).not.toBe(last);
});

test("a picture fades in only where it is seen for the first time", () => {
  const show = () => {
    const { container, picture } = draw({ source: "https://pictures.example/new.jpg", isFast: true, isFade: true });
    return { picture, isSeen: getComputedStyle(container.children[0]).opacity !== "0" };
  };
  const { picture, isSeen } = show();
  expect(isSeen).toBe(false);
  fireEvent.load(picture() ?? document.body);
  expect(show().isSeen).toBe(true);
});

test("a plain picture is loaded once and keeps its failure to itself", () => {
  const onError = jest.fn();
  const { picture } = draw({ source: SOURCE, onError });
  const first = picture();
  fail(first);
  expect(picture()).toBe(first);
  expect(onError).not.toHaveBeenCalled();
});

test.each<[string, ImageProps, string | null]>([
  ["`source` before `uri`", { source: SOURCE, uri: "https://other.example" }, SOURCE.uri],
  ["`uri` alone", { uri: SOURCE }, SOURCE.uri],
  ["nothing to load", { isFast: true, text: "аб" }, null],
  ["no request for a placeholder", { source: SOURCE, isFast: true, isDummy: true }, null],
])("%s", (_what, props, src) => {
  expect(draw(props).picture()?.getAttribute("src") ?? null).toBe(src);
});

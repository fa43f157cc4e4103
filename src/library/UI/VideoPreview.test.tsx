import { act, fireEvent, render, screen } from "@testing-library/react";
import { VideoPreview } from "./VideoPreview";

const source = { uri: "/a.mp4" };
const calls: string[] = [];
let length = 0;

beforeAll(() => {
  const { prototype } = HTMLMediaElement;
  jest.spyOn(prototype, "play").mockImplementation(async () => void calls.push("play"));
  jest.spyOn(prototype, "pause").mockImplementation(() => void calls.push("pause"));
  jest.spyOn(prototype, "duration", "get").mockImplementation(() => length);
});

async function draw(props: { onAction?(): void } = {}) {
  const view = render(<VideoPreview source={source} isViewable {...props} />);
  // What plays the video is loaded with the first one.
  await act(() => import("@/platform/VideoPlayer"));
  const video = view.container.querySelector("video");
  if (!video) throw new Error("There is no video");
  calls.length = 0;
  return { ...view, video };
}

it.each([
  [75.4, "01:15"],
  [6000, "100:00"],
  [0, "--:--"],
])("a video of %d seconds reads %s", async (duration, text) => {
  length = duration;
  const { video } = await draw();
  expect(screen.getByText("--:--")).toBeTruthy();
  fireEvent.loadedMetadata(video);
  expect(screen.getByText(text)).toBeTruthy();
});

it("plays while it is seen, until half a second after a press", async () => {
  const onAction = jest.fn();
  const { rerender } = await draw({ onAction });
  const show = (isViewable: boolean) =>
    rerender(<VideoPreview source={source} isViewable={isViewable} onAction={onAction} />);
  show(false);
  expect(document.querySelector("video")).toBeNull();
  show(true);
  expect(calls).toEqual(["play"]);
  jest.useFakeTimers();
  fireEvent.click(screen.getByRole("button"));
  expect(onAction).toHaveBeenCalledTimes(1);
  act(() => jest.advanceTimersByTime(499));
  expect(calls).toEqual(["play"]);
  act(() => jest.advanceTimersByTime(1));
  jest.useRealTimers();
  show(false);
  show(true);
  expect(calls).toEqual(["play", "pause", "pause"]);
});

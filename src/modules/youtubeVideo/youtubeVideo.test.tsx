import { act, render, screen } from "@testing-library/react";
import { makeTestStore } from "@/start/testStore";
import { StoreProvider } from "@/store/StoreProvider";
import { YouTubeVideoScreen } from "./YouTubeVideoScreen";

test("a video that begins just as the user leaves the app pauses", async () => {
  const store = makeTestStore();
  render(
    <StoreProvider store={store}>
      <YouTubeVideoScreen videoId="1" />
    </StoreProvider>,
  );
  const player = screen.getByTitle<HTMLIFrameElement>("Видео").contentWindow;
  if (!player) throw new Error("There is no player");
  const told = jest.spyOn(player, "postMessage").mockImplementation(() => undefined);
  const data = JSON.stringify({ event: "onStateChange", info: 1 });
  await act(async () => {
    store.dispatch({ type: "App/APP_CHANGE_STATUS_APP", payload: { isFocused: false } });
    // The app has drawn that, but not yet paused the video.
    await Promise.resolve();
    window.dispatchEvent(new MessageEvent("message", { source: player, data }));
  });
  expect(told).toHaveBeenLastCalledWith(expect.stringContaining("pauseVideo"), expect.anything());
});

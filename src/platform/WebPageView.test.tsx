import { act, render } from "@testing-library/react";
import type { Ref } from "react";

interface MockPage {
  ref: Ref<{ reload(): void }>;
  onContentProcessDidTerminate(): void;
  onRenderProcessGone(): void;
  injectedJavaScriptBeforeContentLoaded: string;
  onLoadStart(event: { nativeEvent: { loading: boolean } }): void;
}

const mockReload = jest.fn();
const mockOpen = jest.fn((_page: MockPage) => undefined);
jest.mock("react-native-webview", () => {
  const { useEffect, useImperativeHandle } = jest.requireActual<typeof import("react")>("react");
  return {
    WebView(page: MockPage) {
      useImperativeHandle(page.ref, () => ({ reload: mockReload }));
      useEffect(() => void mockOpen(page), []);
      return null;
    },
  };
});

const { WebPageView } = jest.requireActual<typeof import("./WebPageView")>("./WebPageView.tsx");

afterEach(() => jest.clearAllMocks());

test("a page that the phone has dropped comes back", () => {
  render(<WebPageView source={{ uri: "https://velora.example/pay" }} />);
  const [[page]] = mockOpen.mock.calls;
  act(() => page.onContentProcessDidTerminate());
  expect([mockReload.mock.calls.length, mockOpen.mock.calls.length]).toEqual([1, 1]);
  act(() => page.onRenderProcessGone());
  expect(mockOpen).toHaveBeenCalledTimes(2);
});

test("a loaded page that changes its address isn't loading again", () => {
  const onLoadStart = jest.fn();
  render(<WebPageView source={{ uri: "https://velora.example/pay" }} onLoadStart={onLoadStart} />);
  const [[page]] = mockOpen.mock.calls;
  for (const loading of [true, false]) page.onLoadStart({ nativeEvent: { loading } });
  expect(onLoadStart).toHaveBeenCalledTimes(1);
});

test("a page that wants a new photo gets one from the gallery, too", () => {
  render(<WebPageView source={{ uri: "https://velora.example/pay" }} />);
  const [[page]] = mockOpen.mock.calls;
  new Function(page.injectedJavaScriptBeforeContentLoaded)();
  document.body.innerHTML = '<label><input type="file" accept="image/*" capture></label>';
  document.querySelector("label")?.click();
  expect(document.querySelector("input")?.outerHTML).toBe('<input type="file" accept="image/*">');
});

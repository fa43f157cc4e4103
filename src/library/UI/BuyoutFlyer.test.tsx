import { act, fireEvent, render, screen } from "@testing-library/react";
import { BuyoutFlyer } from "./BuyoutFlyer";
import { finishScript } from "./BuyoutModal";

// The test page lacks it.
beforeAll(() => void Object.assign(URL, { canParse: () => true }));
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

function say(data: string) {
  const source = document.querySelector("iframe")?.contentWindow;
  act(() => void window.dispatchEvent(new MessageEvent("message", { data, source })));
}

it("opens the form; a finished form is reported once and closes the sheet, each time", async () => {
  const calls: string[] = [];
  render(
    <BuyoutFlyer
      buttonText="Оценить"
      uri="/form"
      finishButtonId="finish"
      onOpenForm={() => calls.push("open")}
      onFinishForm={() => calls.push("finish")}
    />,
  );
  const button = screen.getByRole("button", { name: "Оценить" });
  button.focus();
  for (const _visit of [1, 2]) {
    fireEvent.click(button);
    await pass(500);
    say("other");
    expect(calls.pop()).toBe("open");
    say("submit");
    say("submit");
    expect(calls.splice(0)).toEqual(["finish"]);
    await pass(500);
    expect([screen.queryByRole("dialog"), document.activeElement]).toEqual([null, button]);
  }
});

it("in the page, the finish button does its own work first and then reports, however it is called", () => {
  const id = `"); alert("</script>`;
  const calls: string[] = [];
  const view = { postMessage: (text: string) => calls.push(text) };
  Object.assign(window, { ReactNativeWebView: view });
  for (const _load of [1, 2]) {
    const script = document.createElement("script");
    script.textContent = finishScript(id);
    document.head.append(script);
  }

  const button = document.createElement("button");
  button.id = id;
  button.onclick = () => void calls.push("own work");
  jest.advanceTimersByTime(1000);
  document.body.append(button);
  jest.advanceTimersByTime(200);
  button.click();
  expect(calls).toEqual(["own work", "submit"]);
  expect(finishScript(id)).not.toContain("</script>");
});

import { act, render, screen } from "@testing-library/react";
import { Component } from "react";
import { Text } from "react-native";
import { type NavigatorEvents, NavigatorRoot, navigator, type RootLayout, type ScreenIdentity } from ".";

const layout: RootLayout = {
  id: "main",
  tabs: {
    id: "tabs",
    stacks: [
      {
        id: "homeStack",
        options: { bottomTab: { text: "Home", popToRoot: true } },
        root: { id: "home", name: "home" },
      },
      { id: "sellStack", options: { bottomTab: { text: "Sell", selectTabOnPress: false } } },
      { id: "chatStack", options: { bottomTab: { text: "Chats" } }, root: { id: "chats", name: "chats" } },
    ],
  },
};

let told: string[] = [];

class Screen extends Component<ScreenIdentity & { fails?: boolean }> {
  off = () => {};
  componentDidMount() {
    this.off = navigator.bind(this);
  }
  componentWillUnmount() {
    this.off();
  }
  componentDidAppear() {
    told.push(`+${this.props.componentId}`);
  }
  componentDidDisappear() {
    told.push(`-${this.props.componentId}`);
  }
  render() {
    if (this.props.fails) throw new Error("can't be drawn");
    return <Text>{`screen ${this.props.componentId}`}</Text>;
  }
}

const open = (name: string, passProps = {}) => ({ id: name, name, passProps });
const perform = (change: () => unknown) =>
  act(async () => {
    await change();
    await new Promise((resolve) => setTimeout(resolve, 10));
  });
const press = (name: string) => perform(() => screen.getByRole("tab", { name }).click());
const takeTold = () => told.splice(0).join(" ");
/** What a screen reader or keyboard can get to. */
const reachable = () =>
  screen
    .queryAllByText(/^screen /)
    .filter((element) => !element.closest("[inert]"))
    .map((element) => element.textContent?.replace("screen ", ""));

beforeEach(async () => {
  navigator.onUnknownScreen((name) => name !== "nobody" && navigator.register(name, () => Screen));
  render(<NavigatorRoot />);
  await perform(() => navigator.setRoot(layout));
  told = [];
});

test("a screen appears and disappears once each time it is opened, covered, uncovered and closed", async () => {
  await perform(() => navigator.push("main", open("car")));
  expect(takeTold()).toBe("-home +car");
  expect(reachable()).toEqual(["car"]);
  await perform(() => navigator.showModal(open("filter")));
  expect(takeTold()).toBe("-car +filter");
  await perform(() => navigator.dismissModal("filter"));
  expect(takeTold()).toBe("-filter +car");
  await perform(() => navigator.showOverlay(open("info")));
  expect(reachable()).toEqual(["info"]);
  await perform(() => navigator.dismissOverlay("info"));
  await perform(() => navigator.pop("car"));
  expect(takeTold()).toBe("+info -info -car +home");
  expect(reachable()).toEqual(["home"]);
});

test("an instance whose code came late still hears that its screen has appeared, until it is covered", async () => {
  const late = { props: { componentId: "home" }, componentDidAppear: jest.fn(), componentDidDisappear: jest.fn() };
  navigator.bind(late);
  expect(late.componentDidAppear).not.toHaveBeenCalled();
  await perform(() => navigator.push("main", open("car")));
  await perform(() => navigator.pop("car"));
  expect(late.componentDidAppear).toHaveBeenCalledTimes(1);
  expect(late.componentDidDisappear).not.toHaveBeenCalled();
});

test("two quick presses open one screen, and events never come within the call", async () => {
  let second: Promise<void> | undefined;
  await perform(async () => {
    const first = navigator.push("main", open("car"));
    second = navigator.push("main", open("car"));
    second.catch(() => {});
    expect(told).toEqual([]);
    await first;
  });
  await expect(second).rejects.toThrow("open already");
  expect(screen.getAllByText("screen car")).toHaveLength(1);
});

test("closing and opening in one go ends with the screen open, in each way to open it", async () => {
  const ways = {
    car: [() => navigator.push("main", open("car")), () => navigator.pop("car")],
    filter: [() => navigator.showModal(open("filter")), () => navigator.dismissModal("filter")],
    info: [() => navigator.showOverlay(open("info")), () => navigator.close("info")],
  };
  for (const [name, [show, hide]] of Object.entries(ways)) {
    await perform(show);
    await perform(() => {
      void hide();
      expect(navigator.front()).not.toBe(name);
      void show();
      expect(navigator.front()).toBe(name);
    });
    expect(reachable()).toEqual([name]);
  }
  await perform(() => navigator.close("info"));
});

test("a screen that opens while another closes is brought in over the one behind them", async () => {
  await perform(() => navigator.showModal(open("filter")));
  const endless = { finished: new Promise(() => {}) } as unknown as Animation;
  Element.prototype.animate = () => endless;
  window.matchMedia = () => ({ matches: false }) as MediaQueryList;
  await perform(() => navigator.dismissModal("filter"));
  await perform(() => navigator.showModal(open("info")));
  const home = screen.getByText("screen home");
  Reflect.deleteProperty(Element.prototype, "animate");
  Reflect.deleteProperty(window, "matchMedia");
  expect(getComputedStyle(home).visibility).toBe("visible");
});

test("a stack comes to the front from under other tabs, screens, modals and dialogs, but notices stay", async () => {
  await perform(() => navigator.push("homeStack", open("list")));
  await press("Chats");
  await perform(() => navigator.push("main", open("car")));
  await perform(() => navigator.showModal(open("filter")));
  expect(navigator.behind()).toBe("car");
  await perform(() => navigator.showOverlay(open("info")));
  await perform(() =>
    navigator.showOverlay({ ...open("toast"), options: { overlay: { interceptTouchOutside: false } } }),
  );
  expect([navigator.front(), navigator.behind()]).toEqual(["info", "filter"]);

  await perform(() => navigator.uncover("main"));
  expect(reachable()).toEqual(["filter", "toast"]);
  await perform(() => navigator.uncover("homeStack"));
  expect(reachable()).toEqual(["list", "toast"]);
  expect(navigator.front()).toBe("list");
  await perform(() => navigator.close("toast"));
});

test("what opens in a tab that was never visited is seen there, below what opens after it", async () => {
  await perform(() =>
    Promise.all([
      navigator.push("sellStack", open("sale")),
      navigator.push("chatStack", open("chat")),
      navigator.showModal(open("filter")),
      navigator.pop("chat"),
    ]),
  );
  expect(reachable()).toEqual(["filter"]);
  await perform(() => navigator.dismissModal("filter"));
  expect(reachable()).toEqual(["chats"]);
});

test("screens below the front one close without a trace, and several at once as one change", async () => {
  const events: string[] = [];
  const off = navigator.on("componentClosed", ({ componentId, front }) => events.push(`${componentId} under ${front}`));
  for (const name of ["car", "chat", "report"]) await perform(() => navigator.push("main", open(name)));
  takeTold();
  await perform(() => navigator.pop("chat"));
  expect(takeTold()).toBe("");
  await perform(() => Promise.all([navigator.popToRoot("main"), navigator.push("homeStack", open("list"))]));
  expect(takeTold()).toBe("-report +list");
  expect(events).toEqual(["chat under report", "report under list", "car under list"]);
  off();
});

test("a screen opened from further on moves to the front instead of lying there twice", async () => {
  for (const name of ["car", "chat", "car"]) await perform(() => navigator.push("main", open(name)));
  expect(screen.getAllByText("screen car")).toHaveLength(1);
  await perform(() => navigator.pop("car"));
  expect(reachable()).toEqual(["chat"]);
});

test("a press selects a tab, only reports it, or closes what lies over its root", async () => {
  const presses: NavigatorEvents["bottomTabPressed"][] = [];
  const off = navigator.on("bottomTabPressed", (event) => presses.push(event));
  await press("Sell");
  expect(screen.getByRole("tab", { selected: true }).textContent).toBe("Home");
  await press("Chats");
  expect(reachable()).toEqual(["chats"]);
  await perform(() => navigator.push("homeStack", open("list")));
  await press("Home");
  expect(reachable()).toEqual(["list"]);
  await press("Home");
  expect(reachable()).toEqual(["home"]);
  expect(presses.map(({ tabIndex }) => tabIndex)).toEqual([1, 2, 0, 0]);
  off();
});

test("a screen that can't be drawn leaves the others alive and offers a way back", async () => {
  const silent = jest.spyOn(console, "error").mockImplementation();
  await perform(() => navigator.push("main", open("car", { fails: true })));
  expect(screen.getByText("Что-то пошло не так")).toBeTruthy();
  await perform(() => screen.getByText("Назад").click());
  expect(reachable()).toEqual(["home"]);
  silent.mockRestore();
});

test.each([
  ["a screen that nobody registered", () => navigator.push("main", open("nobody"))],
  ["a stack that isn't there", () => navigator.push("nowhere", open("car"))],
  ["closing what isn't open", () => navigator.pop("car")],
  ["closing a tab's own screen", () => navigator.pop("home")],
  ["a modal that isn't open", () => navigator.dismissModal("home")],
])("refuses %s", (_, change) => expect(change()).rejects.toThrow());

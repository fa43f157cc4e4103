import { Analytics } from "@/services/Analytics";
import { clickstreamEvents } from "@/services/Clickstream";
import { Deeplink } from "@/services/Deeplink";
import { makeTestStore, restoreSlices } from "@/start/testStore";
import { getMethods, registerGroupMethods } from "@/store/methods";
import { cheryActions, teslaActions } from "./actions";
import { slLanding } from "./content";

/** What runs after the next login. */
let waiting: (() => unknown)[] = [];
registerGroupMethods("kavoid", {
  setActionForSuccessAuth:
    ({ callback }: { callback(): unknown }) =>
    async () =>
      void waiting.push(callback),
});
const func = getMethods();

function begin(isAuth: boolean) {
  const store = makeTestStore();
  restoreSlices(store, { options: { isAuth } });
  waiting = [];
  jest.spyOn(Analytics, "customEvent").mockImplementation();
  const leads = jest.spyOn(clickstreamEvents, "onSendLead").mockResolvedValue();
  const links = jest.spyOn(Deeplink, "onLinking").mockResolvedValue();
  return {
    store,
    leads: () => leads.mock.calls.map(([lead]) => lead),
    /** Without the part that all have. */
    links: () => links.mock.calls.map(([link]) => decodeURIComponent(String(link)).replace(/^.*:\/\/[^/]*/, "")),
  };
}

afterEach(() => jest.restoreAllMocks());

test("a user comes to the chat at once, with a first message that names what he pressed", async () => {
  const { store, leads, links } = begin(true);
  await store.dispatch(teslaActions.onLeaveRequest({ type: "model", model: "Model Y" }, func));
  await store.dispatch(cheryActions.onLeaveRequest({ type: "noModel", model: "" }, func));
  expect(links()).toEqual([
    "/chat/order_tesla?send_message=Здравствуйте, интересует заявка на Model Y&is_show_onboarding=false",
    "/chat/order_chery?send_message=Здравствуйте, интересует заказ Chery, но у вас нет интересующей меня модели.&is_show_onboarding=false",
  ]);
  expect(leads()).toEqual([
    { point: "tesla_page_car_btn", place: "from_tesla", type: "tesla" },
    { point: "chery_page_no_model_btn", place: "from_chery", type: "chery" },
  ]);
  expect(waiting).toEqual([]);
});

test("of the requests that a guest has left before he signs in only the last one is sent", async () => {
  const { store, leads, links } = begin(false);
  await store.dispatch(teslaActions.onLeaveRequest({ type: "model", model: "Model 3" }, func));
  await store.dispatch(cheryActions.onLeaveRequest({ type: "model", model: "Tiggo" }, func));
  await store.dispatch(teslaActions.onLeaveRequest({ type: "main", model: "" }, func));
  expect(links()).toEqual([
    "/startAuth?mod=tesla&text=Model 3",
    "/startAuth?mod=chery&text=Tiggo",
    "/startAuth?mod=tesla&text=",
  ]);
  expect([store.getState().tesla.model, store.getState().chery.model]).toEqual(["", "Tiggo"]);
  expect(leads()).toEqual([]);
  for (const callback of waiting) callback();
  expect(leads()).toEqual([{ point: "tesla_page_main_btn", place: "from_tesla", type: "tesla" }]);
  expect(links().at(-1)).toContain("/chat/order_tesla?send_message=Здравствуйте, интересует заявка на Tesla.");
});

test("a page takes what it can use of what the content service says", () => {
  const { store } = begin(false);
  const details = [{ name: "range", value: 5 }, "speed"];
  const list = [{ id: 1, name: "Model Y", details, price: {} }, { name: "Model X" }];
  restoreSlices(store, { dictionaries: { tesla: { header: {}, cars: { list }, noModel: "none" } } });
  expect(slLanding("tesla")(store.getState())).toEqual({
    header: { image: "", title: "", button: "" },
    cars: {
      title: "",
      list: [
        { id: 1, name: "Model Y", button: "", details: [{ name: "range", value: "5" }] },
        { name: "Model X", button: "" },
      ],
    },
  });
  const advantages = [true, "truck", { url: "/a" }, "", null].map((icon, index) => ({ id: index, icon }));
  restoreSlices(store, { dictionaries: { tesla: { advantages } } });
  expect(slLanding("tesla")(store.getState()).advantages?.map(({ icon }) => icon)).toEqual([
    true,
    true,
    true,
    false,
    false,
  ]);
});

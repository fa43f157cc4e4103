import type { CarSelection } from "@/api";
import { Config } from "@/services/Config";
import { makeTestStore, restoreSlices } from "@/start/testStore";
import { slHasUnreadNews } from "@/store/selectors/news";
import { slCategories, slMainFlyer, slShelf } from "./selectors";

const stateOf = (slices: Parameters<typeof restoreSlices>[1]) => restoreSlices(makeTestStore(), slices);

test("the shelf has a tab for each group with services whose flags are on, and their cards in one row", () => {
  jest.replaceProperty(Config.config.boolean, "isAd", false);
  const service = (id: number, remoteConfig?: string) => ({
    id,
    alias: `s${id}`,
    icon: { url: `${id}.svg` },
    remoteConfig,
  });
  const shelfItems = [
    { id: 1, alias: "a", title: "A", services: [service(1), service(2, "isAd")] },
    { id: 2, alias: "b", title: "B", services: [] },
    { id: 3, alias: "", title: "C", services: [service(3, "unheardOf"), service(4)] },
  ];
  const { tabs, cards } = slShelf(stateOf({ dictionaries: { shelfItems } }));
  expect(tabs).toEqual([
    { id: "1", alias: "a", title: "A", startIndex: 0 },
    { id: "3", alias: "3", title: "C", startIndex: 1 },
  ]);
  expect(cards.map(({ id, icon }) => [id, icon])).toEqual([
    ["1", "1.svg"],
    ["3", "3.svg"],
    ["4", "4.svg"],
  ]);
});

test.each([
  ["behind as many rows with cars as its position says", 2, "AC|banners|D"],
  ["first of all", 0, "banners|ACD"],
  ["last, however far behind", 9, "ACD|banners"],
  ["nowhere without a place", undefined, "ACD"],
  ["nowhere between two rows", 1.5, "ACD"],
])("a group of offers stands %s", (_, position, expected) => {
  const compilation = (name: string, total: number) => ({ filter: { name }, cars: { total } });
  const compilations = [compilation("A", 5), compilation("B", 0), compilation("C", 3), compilation("D", 7)];
  const categories = slCategories(stateOf({ dictionaries: { compilations }, promo: { mainBanners: [{ position }] } }));
  const names = (run: CarSelection[]) => run.map(({ filter }) => filter.name).join("");
  expect(categories.map((category) => (Array.isArray(category) ? names(category) : "banners")).join("|")).toBe(
    expected,
  );
});

test.each([
  [false, {}, true],
  [false, { lastReadIdLocal: 7 }, false],
  [false, { lastReadId: 7 }, true],
  [true, { lastReadId: 5, lastReadIdLocal: 7 }, false],
  [true, { lastReadId: 5 }, true],
])("signed in: %p, read %j: there are unread news: %p", (isAuth, read, hasUnread) => {
  const state = stateOf({ options: { isAuth }, news: { news: [{ id: 5 }, { id: 7 }], ...read } });
  expect(slHasUnreadNews(state)).toBe(hasUnread);
});

test("the weightiest flyer whose rule lets it pass is shown, unless its group was closed", () => {
  const flyer = (alias: string, weight?: number, logic?: object) => ({
    alias,
    group: alias,
    weight,
    // biome-ignore lint/suspicious/noTemplateCurlyInString: the content service's own placeholder
    title: "Платёж ${credit.creditLimitPotential.amount} ₽",
    place: [{ name: "main", logic, link: "https://velora.example" }],
  });
  const banners = [
    flyer("plain"),
    flyer("forUsers", 30, { loginType: ["phone", "kavo_id"] }),
    flyer("closed", 20),
    flyer("forNewCars", 15, { "openCar.autoInfo.isNew": ["true"] }),
    flyer("guests", 10, {
      loginType: ["none"],
      "creditStatus.pos.status": ["none"],
      // Here no car is open.
      "openCar.autoInfo.isNew": ["false"],
      isShowCreditFlyer: ["false"],
    }),
  ];
  const user = { creditLimitPotential: { amount: 15_000 } };
  const state = stateOf({ user, promo: { banners, blackList: [{ id: "closed", date: 1 }] } });
  expect(slMainFlyer(state)).toMatchObject({
    id: "guests",
    title: "Платёж 15\u00a0000 ₽",
    link: "https://velora.example",
  });
  expect(slMainFlyer(stateOf({ promo: { banners: {} } }))).toBeUndefined();
});

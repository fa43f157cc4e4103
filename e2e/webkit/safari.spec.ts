import { AGREEMENTS_OPEN_WEB } from "@/modules/agreements/types";
import { SEARCH_OPEN_LIST_CAR } from "@/modules/search/types";
import { ANNA } from "../harness";
import { expect, type Safari, test } from "./safari";

/** Enter with Shift. */
const NEW_LINE = "\uE008\uE007\uE008";

test("a page that was left while it started keeps no later one from starting", async ({ safari }) => {
  await safari.open();
  for (const ms of [0, 10, 20, 30, 40]) {
    await safari.load();
    await safari.inPage((after) => void setTimeout(() => location.assign(`${location.href}&again`), after), ms);
    await safari.open();
    // A start that has given up waiting stores nothing.
    expect(await safari.run(({ writeNow }) => writeNow())).toBe(true);
  }
});

test("a page that doesn't come says so", async ({ safari }) => {
  await safari.open();
  // Systems give no server this port by themselves.
  await safari.dispatch(AGREEMENTS_OPEN_WEB, { uri: "http://127.0.0.1:65535/terms" });
  await expect.poll(() => safari.inPage(() => document.body.textContent)).toContain("Ошибка связи с сервером");
});

/** Scrolls through the list of cars; tells how many rows of photos it saw, and how far some of them were scrolled. */
const scrollCars = (safari: Safari) =>
  safari.inPage(async () => {
    const frame = () => new Promise(requestAnimationFrame);
    const rows = () =>
      [...document.querySelectorAll("[aria-label^=listCar_view_cardAuto_] *")].filter(
        (element) => getComputedStyle(element).scrollSnapType !== "none",
      );
    while (rows().length === 0) await frame();
    let list = rows()[0];
    while (getComputedStyle(list).overflowY !== "auto") list = list.parentElement ?? document.body;
    const offsets: number[] = [];
    for (let step = 0; step < 20; step += 1) {
      list.scrollTop += 300;
      for (let frames = 0; frames < 4; frames += 1) await frame();
      offsets.push(...rows().map((row) => row.scrollLeft));
    }
    return { seen: offsets.length, scrolled: offsets.filter((offset) => offset !== 0) };
  });

const areUnselectable = (safari: Safari) =>
  safari.inPage(() => {
    const looks = [...document.querySelectorAll("*")].map((element) => getComputedStyle(element));
    const dragged = looks.filter(({ touchAction }) => touchAction === "pan-y");
    return dragged.length > 0 && dragged.every((look) => look.webkitUserSelect === "none");
  });

/** In how many lines the message stands that ends with this text. */
const linesOf = (safari: Safari, end: string) =>
  safari.inPage((text) => {
    const all = [...document.querySelectorAll("[dir=auto]")].filter(({ textContent }) => textContent.endsWith(text));
    const message = all.at(-1);
    return message && Math.floor(message.clientHeight / Number.parseFloat(getComputedStyle(message).lineHeight));
  }, end);

const tab = (name: string) => `//*[@role="tab"][.="${name}"]//img`;

test("the tabs, a list of cars, a car and a message to its seller", async ({ safari, stand }) => {
  await safari.open();
  await safari.enter(stand, ANNA);
  await safari.press("Избранное");
  await expect.poll(() => areUnselectable(safari), "A drag of a switch selects no text").toBe(true);
  // A grey label, where a black car would be seen in its place.
  const label = '//*[text()="Снято с публикации"]';
  await expect(async () => expect(await safari.darkest(label)).toBeCloseTo(104, -1)).toPass({ timeout: 30_000 });
  await safari.press("Чат");
  await safari.isAt("listchat");
  const isDarker = async () => (await safari.darkest(tab("Чат"))) < (await safari.darkest(tab("Главная")));
  await expect.poll(isDarker, "The open tab is the dark one").toBe(true);

  await safari.keepEvents();
  await safari.dispatch(SEARCH_OPEN_LIST_CAR, { filter: {} });
  const { seen, scrolled } = await scrollCars(safari);
  expect(seen).toBeGreaterThan(20);
  expect(scrolled, "Each row of photos stands at its first").toEqual([]);
  expect(await safari.events("listing_swipe_gallery_car")).toEqual([]);

  await safari.openCar();
  await safari.press("Написать");
  await safari.isAt("chat");
  const height = () => safari.inPage(() => document.querySelector("[aria-label=chat_textInput]")?.clientHeight ?? 0);
  // Then nothing in the field is darker than its hint.
  const noCaret = "<style>textarea { caret-color: transparent }</style>";
  await safari.inPage((style) => document.head.insertAdjacentHTML("beforeend", style), noCaret);
  await safari.type("chat_textInput", "Добрый день");
  await safari.press("chat_sendButton");
  const darkest = () => safari.darkest('//*[@aria-label="chat_textInput"]');
  await expect(async () => expect(await darkest(), "The hint is back").toBeCloseTo(167, -1)).toPass({
    timeout: 30_000,
  });
  const low = await height();
  await safari.type("chat_textInput", `Ещё продаёте?${NEW_LINE}Могу приехать после работы.`);
  expect(await height(), "The field grows with its text").toBeGreaterThan(low);
  await safari.press("chat_sendButton");
  await expect.poll(() => linesOf(safari, "Могу приехать после работы."), "Nothing breaks the lines anew").toBe(2);
  expect(await height()).toBe(low);

  await safari.type("chat_textInput", "Звоните");
  await safari.open();
  const drafts = await safari.run(({ store }) => Object.values(store.getState().chatDrafts.texts));
  expect(drafts, "What was written right before the page was left").toEqual(["Звоните"]);
});

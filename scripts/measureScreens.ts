import type { Browser, Page } from "@playwright/test";
import { ANNA, openIn, Stand, type Velora } from "../e2e/harness";
import { openPhone, scrollThrough } from "./measure";

export interface Screens {
  /** From the press to the card with the car's name and data. The server answers at once. */
  card: number;
  /** The longest frame while one scrolls through the card, a list of offers and a chat. */
  cardFrame: number;
  offersFrame: number;
  chatFrame: number;
  /** From the press to the list of brands. */
  brands: number;
  /** The longest frame while one types in its search. */
  typingFrame: number;
}

const OFFERS = 1000;
const MESSAGES = 5000;
const BRANDS = 300;
const MODELS = 5000;

declare const velora: Velora;

const labelled = (name: string) => `//*[@aria-label='${name}']`;

/** Tells how long it takes from a press until the page has all these elements, named by XPath, and has painted them. */
async function timePress(page: Page, button: string, ...wanted: string[]): Promise<number> {
  const place = page.locator(button).first();
  await place.waitFor();
  await page.evaluate((selectors) => {
    const stood = new Promise<number>((resolve) => {
      const watch = (press: Event) => {
        const look = () => {
          const found = selectors.map((path) => document.evaluate(path, document, null, 9).singleNodeValue);
          requestAnimationFrame(
            found.every(Boolean) ? () => setTimeout(() => resolve(performance.now() - press.timeStamp)) : look,
          );
        };
        look();
      };
      addEventListener("pointerup", watch, { once: true, capture: true });
    });
    Object.assign(window, { stood });
  }, wanted);
  await place.tap();
  return (await page.evaluate("stood")) as number;
}

/** Runs in the page: the longest frame until it is asked for. */
function watchFrames(): void {
  let longest = 0;
  let before = performance.now();
  const next = (now: number) => {
    longest = Math.max(longest, now - before);
    before = now;
    requestAnimationFrame(next);
  };
  requestAnimationFrame(next);
  Object.assign(window, { readLongestFrame: () => longest });
}

/** Runs in the page: the list of offers grows to so many, copies of those that are there. */
function addOffers(count: number): void {
  const { cars } = velora.store.getState().searcher;
  const [first, ...others] = Object.values(cars);
  const copies = Array.from({ length: count }, (_, index) => {
    const uuid = `copy-${index}`;
    return [uuid, { ...([first, ...others][index % (others.length + 1)] ?? first), uuid }];
  });
  const payload = { cars: Object.fromEntries(copies), total: count, total_s: String(count) };
  velora.store.dispatch({ type: "Listcar/LISTCAR_LOAD_CARS_SUCCESS", payload } as never);
}

/** Runs in the page: the open chat gets older messages, copies of those that are there. */
function addMessages(count: number): void {
  const known = Object.values(velora.store.getState().chat.targetMessages ?? {});
  const copies = Array.from({ length: count }, (_, index) => {
    const model = known[index % known.length];
    const id = `copy-${index}`;
    return [id, { ...model, id, seq: -index, time: Number(model?.time) - 1e9 - index * 60_000 }];
  });
  const payload = { messages: Object.fromEntries(copies), lastSeq: 0 };
  velora.store.dispatch({ type: "Chat/CHAT_LOAD_MESSAGE_SUCCESS", payload } as never);
}

/** So many brands and models as the country has, of the few that the server knows. */
async function growCatalogue(page: Page): Promise<void> {
  await page.route("**/searcher/getBrands", async (route) => {
    const answer = await route.fetch();
    const body = await answer.json();
    const known = body.data.data.list;
    if (!known[0].models) return route.fulfill({ response: answer });
    const list = Array.from({ length: BRANDS }, (_, brand) => {
      const { models, ...rest } = known[brand % known.length];
      const id = brand + 10_000;
      const more = Array.from({ length: Math.ceil(MODELS / BRANDS) }, (_, model) => ({
        ...models[model % models.length],
        id: id * 100 + model,
      }));
      return { ...rest, id, name: `${rest.name} ${brand}`, models: more };
    });
    await route.fulfill({ response: answer, json: { data: { data: { ...body.data.data, list } } } });
  });
}

/** What presses, scrolling and typing cost where there is most to draw. */
export async function measureScreens(browser: Browser, address: string): Promise<Screens> {
  const context = await openPhone(browser);
  const stand = new Stand(address);
  try {
    await stand.reset();
    const page = await context.newPage();
    page.setDefaultTimeout(15_000);
    await growCatalogue(page);
    const start = async () => {
      const app = await openIn(page, stand);
      // The code of all screens is there.
      await page.waitForLoadState("networkidle");
      return app;
    };

    await start();
    const addBrand = labelled("filter_mainScreen_brand_add");
    await page.locator(labelled("search_btn_filter")).tap();
    const brands = await timePress(page, addBrand, "//*[starts-with(text(), 'BMW')]");
    await page.evaluate(watchFrames);
    await page.locator("[aria-label=searchPanel_textInput_search]").last().pressSequentially("lada 12", { delay: 120 });
    await page.waitForTimeout(500);
    const typingFrame = (await page.evaluate("readLongestFrame()")) as number;

    await start();
    await page.evaluate(() => velora.store.dispatch({ type: "Search/SEARCH_OPEN_LIST_CAR", payload: {} } as never));
    const offer = "[aria-label^=listCar_view_cardAuto_]:not([aria-label*=_credit])";
    await page.locator(offer).first().waitFor();
    const card = await timePress(page, offer, labelled("infocar_autoCard_name"), "//*[text()='Характеристики']");
    await page.waitForTimeout(1000);
    const { longestFrame: cardFrame } = await page.evaluate(scrollThrough, offer);
    await page.locator("[aria-label=floatedHeader_actionButton_goBack_button]").tap();
    await page.waitForTimeout(500);
    await page.evaluate(addOffers, OFFERS);
    const { longestFrame: offersFrame } = await page.evaluate(scrollThrough, offer);

    await (await start()).enter(stand, ANNA);
    await page.locator("[role=tab]").filter({ hasText: "Чат" }).tap();
    await page.locator("[aria-label^=card_chat_]").filter({ hasText: "До встречи!" }).tap();
    await page.locator("[aria-label=chat_message]").first().waitFor();
    await page.waitForTimeout(1500);
    await page.evaluate(addMessages, MESSAGES);
    const { longestFrame: chatFrame } = await page.evaluate(scrollThrough, "[aria-label=chat_message]");
    return { card, cardFrame, offersFrame, chatFrame, brands, typingFrame };
  } finally {
    await stand.reset();
    await context.close();
  }
}

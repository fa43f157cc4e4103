import type { Locator, Page } from "@playwright/test";
import { AD_LIST_OPEN_SCREEN } from "@/modules/adList/types";
import { NEWS_OPEN } from "@/modules/news/types";
import { REPORTS_OPEN_REPORTS } from "@/modules/reports/types";
import { WALLET_OPEN } from "@/modules/wallet/types";
import { ANNA, type App, enterCode, expect, type StandRule, test } from "./harness";

const tab = (name: string) => (_app: App, page: Page) => page.getByRole("tab", { name }).tap();

interface List {
  path: string;
  open(app: App, page: Page): Promise<void>;
  /** A user always has the product's own chats. */
  nothing?: object;
  /** What it says when there is nothing. */
  invitation: string;
  /** The button that leads from there to the cars. */
  way?: string;
  /** Selects what stands in no other list. */
  row: string;
}

const LISTS: Record<string, List> = {
  chats: {
    path: "/turbine/GetChannels",
    open: tab("Чат"),
    invitation: "Нет сообщений",
    row: '[aria-label^=card_chat_]:has-text("₽")',
  },
  favourites: {
    path: "/favorites/getFavoriteCars",
    open: tab("Избранное"),
    nothing: { cars: [] },
    invitation: "Нет сохраненных объявлений",
    way: "Искать автомобили",
    row: "[aria-label^=listFavorites_]",
  },
  "saved searches": {
    path: "/subscriber/getSearchSubs",
    open: async (_app, page) => {
      await page.getByRole("tab", { name: "Избранное" }).tap();
      await page.getByRole("tab", { name: "favorites_topBar_searches" }).tap();
    },
    nothing: { search_subscriptions: [] },
    invitation: "Нет сохраненных поисков",
    row: '[aria-label="Настройки поиска"]',
  },
  "own ads": {
    path: "/drafts/getCars",
    open: (app) => app.dispatch(AD_LIST_OPEN_SCREEN),
    nothing: { cars: [], total_count: 0 },
    invitation: "У вас пока нет объявлений",
    row: "[aria-label^=adList_view_]",
  },
  reports: {
    path: "/autohistory/getUserReports",
    open: (app) => app.dispatch(REPORTS_OPEN_REPORTS),
    nothing: { reports: [] },
    invitation: "Пока нет ни одного отчета",
    way: "Подобрать автомобиль",
    row: "text=Дата проверки",
  },
  news: {
    path: "/news/getNews",
    open: (app) => app.dispatch(NEWS_OPEN),
    nothing: { news: [] },
    invitation: "Здесь пока ничего нет",
    row: "text=Привезём автомобиль в ваш город",
  },
  wallet: {
    path: "/payments/getPosHistory",
    open: (app) => app.dispatch(WALLET_OPEN),
    nothing: { items: [] },
    invitation: "У вас пока нет операций",
    row: "text=Независимый осмотр",
  },
};

const ANSWERS: Record<string, Omit<StandRule, "path">> = {
  slow: { delay: 600_000 },
  refused: { status: 500, body: {} },
  cut: { cut: true },
  empty: {},
};

/** However long a busy machine takes, the app gives up no call. */
const waitForAnswers = (page: Page) =>
  page.addInitScript(() => {
    const SHORTEST_LIMIT_MS = 5000;
    const { setTimeout } = window;
    const setShort = (run: TimerHandler, ms = 0, ...given: unknown[]) =>
      ms < SHORTEST_LIMIT_MS ? setTimeout(run, ms, ...given) : 0;
    Object.assign(window, { setTimeout: setShort });
  });

for (const [answer, rule] of Object.entries(ANSWERS)) {
  test(`each list of a user whose first answer is ${answer} says only what it knows`, async ({ page, stand, open }) => {
    const lists = Object.entries(LISTS).filter(([, { nothing }]) => nothing || answer !== "empty");
    /** A list that has come may be loaded anew. */
    const interfere = async (first = 0) => {
      for (const [, { path, nothing }] of lists.slice(first)) {
        await stand.rule({ path, ...(answer === "empty" ? { body: nothing } : rule) });
      }
    };
    /** Of what is drawn the latest screen comes last. The saved searches stand beside the favourites. */
    const seen = (name: string, found: Locator) => (name === "favourites" ? found.first() : found.last());
    await interfere();
    if (answer === "slow") await waitForAnswers(page);
    const app = await open({ user: ANNA });
    for (const [place, [name, { path, open: openList, invitation, way, row }]] of lists.entries()) {
      await test.step(name, async () => {
        await openList(app, page);
        if (answer === "empty") {
          await expect(page.getByText(invitation)).toBeInViewport();
          if (!way) return;
          await seen(name, page.getByRole("button", { name: way })).tap();
          await app.isAt("search");
          return;
        }
        if (answer === "slow") await expect(seen(name, page.getByRole("progressbar"))).toBeInViewport();
        else await expect(seen(name, page.getByText("Не удалось загрузить"))).toBeInViewport();
        await expect(page.getByText(invitation)).toHaveCount(0);
        if (answer === "slow") return;

        // The app tries again by itself, too. Held back, that changes nothing before the user has pressed.
        await stand.dropRules();
        await stand.rule({ path, delay: 600_000 });
        await seen(name, page.getByRole("button", { name: "Повторить" })).tap();
        await expect(seen(name, page.getByRole("progressbar"))).toBeInViewport();
        await stand.dropRules();
        await expect(page.locator(row).first()).toBeAttached();
        await interfere(place + 1);
      });
    }
    if (answer !== "slow") return;
    await stand.dropRules();
    for (const [name, { row }] of lists) {
      await test.step(`${name}, later`, () => expect(page.locator(row).first()).toBeAttached());
    }
  });
}

test("who was signed out by the server reads that he has to sign in again, and can", async ({ page, stand, open }) => {
  const app = await open();
  for (const [row, screen, list] of [
    ["Мои отчеты", "reports", "reports"],
    ["Мои объявления", "adList", "own ads"],
    ["Мой счет", "wallet", "wallet"],
  ] as const) {
    await test.step(row, async () => {
      await app.enter(stand, ANNA);
      await page.getByRole("tab", { name: "Профиль" }).tap();
      await stand.reset();
      await page.getByText(row).tap();
      await app.isAt(screen);
      await expect(page.getByText("Нужно войти ещё раз")).toBeVisible();
      await page.getByRole("button", { name: "Войти", exact: true }).tap();
      await page.getByRole("textbox", { name: "Ваш номер телефона" }).fill("9000000001");
      await enterCode(page, stand, ANNA);
      await app.isAt(screen);
      await expect(page.locator(LISTS[list].row).first()).toBeVisible();
      await app.pressBack();
      await app.isAt("profile");
    });
  }
});

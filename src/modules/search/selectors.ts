import type { CarSelection } from "@/api";
import { Config } from "@/services/Config";
import { slConfigUpdate } from "@/store/selectors/config";
import { createSelector } from "@/store/selectors/createSelector";
import { slGetFlyersForPlace } from "@/store/selectors/flyers";
import { slCarsCompilations, slMainBanners } from "@/store/selectors/search";
import { STORY_PLACEHOLDERS, slStoryList } from "@/store/selectors/story";
import type { ShelfService } from "@/store/slices";
import type { RootState } from "@/store/types";
import type { MainBanner } from "./types";

const slMainFlyers = slGetFlyersForPlace("main");
const slMainAdvertFlyers = slGetFlyersForPlace("mainAdvert");

export const slMainFlyer = (state: RootState) => slMainFlyers(state).at(0);
export const slMainAdvertFlyer = (state: RootState) => slMainAdvertFlyers(state).at(0);

export interface ShelfTab {
  id: string;
  alias: string;
  title: string;
  /** Of the group's first card among all cards. */
  startIndex: number;
  isDummy?: boolean;
}

export interface ShelfCard extends Omit<ShelfService, "id" | "icon" | "backgroundImage" | "remoteConfig"> {
  id: string;
  icon?: string;
  backgroundImage?: string;
  isDummy?: boolean;
}

export interface ShelfContent {
  tabs: ShelfTab[];
  cards: ShelfCard[];
}

const toCard = ({ remoteConfig: _flag, ...service }: ShelfService): ShelfCard => ({
  ...service,
  id: String(service.id),
  icon: service.icon?.url,
  backgroundImage: service.backgroundImage?.url,
});

/** The services whose flags are on: a tab for each group that has any, and all cards in one row. */
export const slShelf = createSelector(
  [({ dictionaries }: RootState) => dictionaries.shelfItems, slConfigUpdate],
  (shelfItems): ShelfContent => {
    const tabs: ShelfTab[] = [];
    const cards: ShelfCard[] = [];
    for (const { id, alias, title, services } of shelfItems ?? []) {
      const shown = services.filter(({ remoteConfig }) => Config.checkFlag(remoteConfig));
      if (shown.length === 0) continue;
      tabs.push({ id: String(id), alias: alias || String(id), title, startIndex: cards.length });
      cards.push(...shown.map(toCard));
    }
    return { tabs, cards };
  },
);

export type Category = CarSelection[] | { banners: MainBanner[] };

/** The compilations that have cars, cut into runs where a group of banners has its position. */
export const slCategories = createSelector([slMainBanners, slCarsCompilations], (banners, compilations) => {
  const kept = compilations.filter(({ cars }) => cars?.total > 0);
  const groups = new Map<number, MainBanner[]>();
  for (const banner of banners) {
    const position = Math.min(banner.position ?? -1, kept.length);
    groups.set(position, [...(groups.get(position) ?? []), banner]);
  }

  const categories: Category[] = [];
  let run: CarSelection[] = [];
  for (let place = 0; place <= kept.length; place += 1) {
    const group = groups.get(place);
    if (group) {
      categories.push(run, { banners: group });
      run = [];
    }
    run.push(...kept.slice(place, place + 1));
  }
  return [...categories, run].filter((category) => !Array.isArray(category) || category.length > 0);
});

/** A row of cars, or offers between two of them. */
export type HomeRow = CarSelection | { banners: MainBanner[] };

export const isOffers = (row: HomeRow): row is { banners: MainBanner[] } => "banners" in row;

/** The first row of cars, with what stands before it, and the rows that follow. */
export const slHomeRows = createSelector([slCategories], (categories) => {
  const rows = categories.flatMap((category): HomeRow[] => (Array.isArray(category) ? category : [category]));
  const second = rows.findIndex((row) => !isOffers(row)) + 1;
  return { first: rows.slice(0, second), others: rows.slice(second) };
});

/** Until the server says that there are none, their place is kept. */
export const slHasStories = (state: RootState) =>
  slStoryList(state) !== STORY_PLACEHOLDERS || state.home.stories !== "came";

/** What the screen is given by its container. */
export const slHomeScreen = (state: RootState) => ({
  storyList: slStoryList(state),
  flyer: slMainFlyer(state),
  advertFlyer: slMainAdvertFlyer(state),
  shelf: slShelf(state),
});

import { isNullable } from "@/library/Utils/guards";
import { checkIsShowBanner } from "@/library/Utils/promo";
import { replaceStringPattern } from "@/library/Utils/template";
import { Config } from "@/services/Config";
import { Platform } from "@/services/Platform";
import type { RootState } from "../types";
import { slConfigUpdate } from "./config";
import { createSelector } from "./createSelector";
import { slCreditLimitPotential, slLoginType } from "./user";

type PromoBanner = Extract<RootState["promo"]["banners"], unknown[]>[number];

const NO_REQUEST = { status: "none" };

const slBanners = createSelector([({ promo }: RootState) => promo.banners], (banners): PromoBanner[] =>
  Array.isArray(banners) ? banners : [],
);

const slCredit = createSelector(
  [({ user }: RootState) => user.creditStatuses, ({ user }: RootState) => user.creditPotential, slCreditLimitPotential],
  (statuses, potential, creditLimitPotential) => ({
    creditStatus: { pos: NO_REQUEST, finara: NO_REQUEST, ...statuses },
    creditPotential: Date.parse(potential?.expiredDate ?? "") > Date.now() ? potential.status : "undefined",
    creditLimitPotential,
  }),
);

/** Flyers that ask for it take turns: the number is another one at every start. */
function turnAmong(banners: PromoBanner[]): number | undefined {
  const takers = banners.filter(({ place }) => place?.some(({ logic }) => logic && "randomain" in logic));
  const startTime = Number(Platform.session.split("-").at(-1)) || 0;
  return takers.length > 0 ? startTime % takers.length : undefined;
}

/** What the rules and texts of flyers may refer to. */
const slFacts = createSelector(
  [slLoginType, slCredit, ({ promo }: RootState) => promo.currentPopupId, slBanners],
  (loginType, credit, currentPopupId, banners) => ({
    loginType,
    creditStatus: credit.creditStatus,
    promo: { currentPopupId },
    credit,
    app: { version: Number(Platform.version.replaceAll(".", "")) },
    randomain: turnAmong(banners),
  }),
);

/** The flyers that may be shown at all, the weightiest first. */
const slPromoInfo = createSelector(
  [slBanners, slFacts, ({ promo }: RootState) => promo.blackList, slLoginType, slConfigUpdate],
  (banners, facts, blackList, loginType) =>
    banners
      .filter(({ remoteConfig, group }) => {
        const isClosed = blackList.some(({ id }) => id === group);
        return !isClosed && (!remoteConfig || Config.checkFlag(remoteConfig));
      })
      .sort((first, second) => (second.weight ?? 0) - (first.weight ?? 0))
      .map(({ place, image, ...banner }) => {
        const id = String(banner.alias || banner.id);
        const fill = (text?: string | null) => replaceStringPattern(text, facts);
        return {
          ...banner,
          id,
          weight: banner.weight ?? 0,
          image: image?.[0]?.url ? { uri: image[0].url } : undefined,
          title: fill(banner.title),
          mainText: fill(banner.mainText),
          btnText: fill(banner.btnText),
          analyticsEvent: { params: { type: id, login_type: loginType, info: id } },
          places: new Map((place ?? []).map((entry) => [entry.name, entry])),
        };
      }),
);

/** The flyers of a place whose rules let them pass. Make the selector of a place once. */
export const slGetFlyersForPlace = (placeName: string) =>
  createSelector([slPromoInfo, slFacts], (banners, facts) =>
    banners.flatMap(({ places, ...flyer }) => {
      const place = places.get(placeName);
      if (isNullable(place) || !checkIsShowBanner(facts, place.logic)) return [];
      const { isClose, position, link } = place;
      return [{ ...flyer, isClose, position, link: replaceStringPattern(link, facts) }];
    }),
  );

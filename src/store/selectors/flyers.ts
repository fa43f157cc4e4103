import { isNullable } from "@/library/Utils/guards";
import { checkIsShowBanner } from "@/library/Utils/promo";
import { replaceStringPattern } from "@/library/Utils/template";
import { Config } from "@/services/Config";
import { Platform } from "@/services/Platform";
import type { RootState } from "../types";
import { slConfigUpdate } from "./config";
import { createSelector } from "./createSelector";
import { slCreditUserInfo } from "./credit";
import { slLoginType } from "./user";

type PromoBanner = Extract<RootState["promo"]["banners"], unknown[]>[number];

export const slBanners = createSelector([({ promo }: RootState) => promo.banners], (banners): PromoBanner[] =>
  Array.isArray(banners) ? banners : [],
);

/** Flyers that ask for it take turns: the number is another one at every start, and for every car. */
export function turnAmong(banners: PromoBanner[], idCar = 0): number | undefined {
  const takers = banners.filter(({ place }) => place?.some(({ logic }) => logic && "randomain" in logic));
  const startTime = Number(Platform.session.split("-").at(-1)) || 0;
  return takers.length > 0 ? (startTime + idCar) % takers.length : undefined;
}

/** What rules about the open car find where there is none. */
const NO_CAR = {
  openCar: {
    creditWidget: { isShow: false },
    isOrderFinara: false,
    autoInfo: {
      uuid: "",
      brand: "",
      model: "",
      name: "",
      city: "",
      typeAd: "",
      price: 0,
      isNew: false,
      isPublished: false,
      isVeloraCar: false,
      isCreditCar: false,
      isPopularCar: false,
      isFavorites: false,
    },
  },
  isShowCreditFlyer: false,
};

/** What the rules and texts of flyers may refer to everywhere. */
export const slFlyerFacts = createSelector(
  [slLoginType, slCreditUserInfo, ({ promo }: RootState) => promo.currentPopupId, slBanners],
  (loginType, { status, potential, creditLimitPotential }, currentPopupId, banners) => ({
    loginType,
    creditStatus: status,
    promo: { currentPopupId },
    credit: { creditStatus: status, creditPotential: potential, creditLimitPotential },
    app: { version: Number(Platform.version.replaceAll(".", "")) },
    randomain: turnAmong(banners),
    ...NO_CAR,
  }),
);

/** The flyers that may be shown at all, the weightiest first. */
const slPromoInfo = createSelector(
  [slBanners, ({ promo }: RootState) => promo.blackList, slLoginType, slConfigUpdate],
  (banners, blackList, loginType) =>
    banners
      .filter(({ remoteConfig, group }) => {
        const isClosed = blackList.some(({ id }) => id === group);
        return !isClosed && (!remoteConfig || Config.checkFlag(remoteConfig));
      })
      .sort((first, second) => (second.weight ?? 0) - (first.weight ?? 0))
      .map(({ place, image, ...banner }) => {
        const id = String(banner.alias || banner.id);
        return {
          ...banner,
          id,
          weight: banner.weight ?? 0,
          image: image?.[0]?.url ? { uri: image[0].url } : undefined,
          analyticsEvent: { params: { type: id, login_type: loginType, info: id } },
          places: new Map((place ?? []).map((entry) => [entry.name, entry])),
        };
      }),
);

/**
 * The flyers of a place whose rules let them pass. Make the selector of a place once. Only the card of a car knows more
 * `facts` than the others, which needn't be drawn again whenever a car is opened.
 */
export const slGetFlyersForPlace = (placeName: string, slFacts: (state: RootState) => object = slFlyerFacts) =>
  createSelector([slPromoInfo, slFacts], (banners, facts) =>
    banners.flatMap(({ places, ...flyer }) => {
      const place = places.get(placeName);
      if (isNullable(place) || !checkIsShowBanner(facts, place.logic)) return [];
      const { isClose, position, link } = place;
      const fill = (text?: string | null) => replaceStringPattern(text, facts);
      return [
        {
          ...flyer,
          title: fill(flyer.title),
          mainText: fill(flyer.mainText),
          btnText: fill(flyer.btnText),
          isClose,
          position,
          link: fill(link),
        },
      ];
    }),
  );

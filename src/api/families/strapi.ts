import { Config } from "@/services/Config";
import { Platform } from "@/services/Platform";
import { get } from "../endpoint";
import type { ContentBanner, ContentConstant, Id, Popup, PromoModal, Story, StorySlide } from "../records";

const platform = Platform.selectPlatformType({
  android: () => "android",
  ios: () => "ios",
  default: () => "common",
});

const forPlatform = () => ({ platform });
const withAds = () => ({ platform, includeAds: Config.config.other.addStrapiAdsParam ? "1" : undefined });

export const getStoryList = get<object, Record<string, Story>>("/strapi/getStoryList", { query: withAds });

export const getStoryById = get<{ idStory: Id }, { items: StorySlide[] }>("/strapi/getStoryById", {
  query: ({ idStory }) => ({ id: idStory, platform }),
});

export const getDictionaryList = get<object, ContentConstant[]>("/strapi/getDictionaryList", { query: forPlatform });

interface ShelfService {
  id: Id;
  alias: string;
  title: string;
  text?: string;
  icon?: { url: string };
  link?: string;
  remoteConfig?: string;
  titleColor?: string;
  textColor?: string;
  backgroundColor?: string;
  backgroundImage?: { url: string };
  advertisement?: { text?: string | null } | null;
  isActive?: boolean;
}
interface Showcase {
  id: Id;
  alias: string;
  title: string;
  sort: number;
  services: ShelfService[];
}

export const getShowcases = get<object, Showcase[]>("/strapi/getShowcases", {
  jwt: "ifAny",
  isCancellable: true,
  query: withAds,
});

export const getBanners = get<object, ContentBanner[]>("/strapi/getBanners", { query: withAds });

export const getPopups = get<object, Popup[]>("/strapi/getPopups", { isCamelCase: true, query: forPlatform });

interface MainScreenBanner {
  id: Id;
  alias: string;
  title?: string;
  link?: string;
  isActive?: boolean;
  weight?: number;
  mobileImage1?: { url: string }[];
  advertisement?: { text?: string | null } | null;
}

export const getMainScreenBanners = get<
  object,
  { banners: { bannersList: MainScreenBanner[]; filterSetsPosition?: number } }[]
>("/strapi/getMainPage", { isCamelCase: true, query: withAds });

export const getPromo = get("/strapi/getPromo", { isCamelCase: true, query: forPlatform });

export const getPromoModals = get<object, { modals: PromoModal[] }>("/strapi/getPromoModals", {
  isCamelCase: true,
  query: forPlatform,
});

export const getLegalTexts = get<object, { pageAlias: string; legalText: string }[]>("/strapi/getLegalTexts", {
  isCamelCase: true,
});

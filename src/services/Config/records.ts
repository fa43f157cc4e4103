import { isObject } from "@/library/Utils/guards";
import { anything, flag, id, list, map, number, type Of, or, record, type Shape, text } from "@/library/Utils/shapes";
import type { Remote } from "./types";

// The records that the remote configuration replaces as a whole. Any member may be missing.

const Places = list(id);
const asText = or(text, "");

export const BuyoutBannerCardAuto = record(
  {},
  {
    isShow: flag,
    regionIds: Places,
    cityIds: Places,
    uri: text,
    finishButtonId: text,
    advertisement: record({}, { text }),
  },
);
export const BuyoutBannerListing = record(
  {},
  { isShow: flag, regionIds: Places, cityIds: Places, positions: list(number) },
);
export type BuyoutBannerListing = Of<typeof BuyoutBannerListing>;

export const ServedPlaces = record({}, { regions: Places, cities: Places });
export const SellAutoConfig = record({}, { isShow: flag, regions: Places, cities: Places });

/** How a web page opens in another app: `links` has the path inside the app for each web pattern. */
const OtherApp = record(
  { scheme: asText, store: asText, links: or(map(text), {}) },
  {
    /** What to look for in place of the scheme when the app may not be installed. */
    checkScheme: text,
  },
);
export type OtherApp = Of<typeof OtherApp>;
export const OtherApps = map(record({}, { ios: OtherApp, android: OtherApp }));

/** The patterns of each kind of link; a single one may be written as a text. */
export const Linking = map((value): string | string[] | undefined => text(value) ?? list(text)(value));

export const Games = map(record({ searchText: text, url: text }));
export const WebViewOptions = map(record({}, { title: text }));
export const ChatOnboardings = map(record({ popupId: text, chatContext: text, link: text }));
export const OnboardingLinks = map(record({ popupId: text, link: text, redirectLink: text }));
export const StoreRatingLinks = map(record({}, { link: text, storeTitle: text }));

/** What the update screen does for apps from one store: `data` is a link, or tells where the package is. */
export const UpdateAppLinks = map(record({ actionType: text }, { data: anything }));

export const Texts = map(text);
export const Flags = map(flag);

const KINDS: Record<string, Shape<unknown>> = { boolean: flag, number, string: text };
/** A table whose members are numbers, texts and tables, as in the built-in one. */
export function tableLike<Table extends object>(builtIn: Table): Shape<Remote<Table>>;
export function tableLike(builtIn: object): Shape<unknown> {
  const shapeOf = (value: unknown) => (isObject(value) ? tableLike(value) : KINDS[typeof value]);
  return record({}, Object.fromEntries(Object.entries(builtIn).map(([name, value]) => [name, shapeOf(value)])));
}

export const Kavoscope = record({}, { apiKey: text, url: text });
export const AppMetrica = record({}, { apiKey: text });

export const Recaptcha = record(
  {},
  {
    siteKey: text,
    prodKey: text,
    errorVariables: record({}, { token: text, user: text, notFunction: text }),
    info: text,
  },
);
/** The hosts that get each cookie of the login. */
export const Cookies = map(list(record({ host: text, domain: text })));

import type { RootState, SliceName } from "./types";

/** Slices that a rule leaves out, whole or some members of them, each with the reason in words. */
export type Exempt = { [slice in SliceName]?: { why: string; members?: readonly (keyof RootState[slice])[] } };

/** What of the app's own slices a logout leaves. */
export const ownStays: Exempt = {
  app: {
    why: "tells of the device and of this run of the app, unlike the code that was sent to the user's number",
    members: [
      "isNetConnected",
      "isConnectSocket",
      "isLoaderConnectSocket",
      "isShowOnboarding",
      "safeArea",
      "isFirstRun",
      "isShowInfoWelcomAd",
      "infoDevice",
      "infoRest",
      "infoSocket",
      "config",
      "dateFirstOpen",
      "tutorials",
      "pollsCompleted",
      "deltaTimeServer",
      "isAppFocused",
    ],
  },
  options: {
    why: "belongs to the device: when it last asked for a rating or an update, where and how it looks for cars",
    members: [
      "optionsReport",
      "optionsForceUpdate",
      "idSortType",
      "sortType",
      "targetCityTariffs",
      "regionFilter",
      "radius",
      "hasSelectRegion",
    ],
  },
  dictionaries: { why: "is the same for everyone" },
  dictionariesGeo: { why: "is the same for everyone" },
  loaded: { why: "ends with the requests that it tells of" },
  actionHistory: { why: "tells what this run of the app has done" },
};

/** What of the app's own stored slices lies open. */
export const ownOpen: Exempt = {
  app: { why: "phones hold it so, and the start needs it even when the key store fails" },
  options: { why: "phones hold it so, and whoever has lost the key is still signed in" },
  dictionaries: { why: "is the same for everyone" },
  dictionariesGeo: { why: "is the same for everyone" },
};

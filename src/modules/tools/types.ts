import type { UserCity } from "@/api/records";
import type { AppSlice } from "@/store/slices";

export const TOOLS_SAVE_DEFAULT = "Tools/TOOLS_SAVE_DEFAULT";
export const TOOLS_SET_INFO = "Tools/TOOLS_SET_INFO";
export const TOOLS_SAVE_TOKENS_IN_DEV = "Tools/TOOLS_SAVE_TOKENS_IN_DEV";
export const TOOLS_ADD_FAVORITE_STAND = "Tools/TOOLS_ADD_FAVORITE_STAND";
export const TOOLS_REMOVE_FAVORITE_STAND = "Tools/TOOLS_REMOVE_FAVORITE_STAND";
export const TOOLS_SET_DEMO_MODE = "Tools/TOOLS_SET_DEMO_MODE";
export const TOOLS_TOGGLE_MOCK_LOCATION = "Tools/TOOLS_TOGGLE_MOCK_LOCATION";
export const TOOLS_SET_MOCK_LOCATION = "Tools/TOOLS_SET_MOCK_LOCATION";
export const TOOLS_SAVE_DEVICE_INFO = "Tools/TOOLS_SAVE_DEVICE_INFO";
export const TOOLS_SAVE_TIME_REQUEST = "Tools/TOOLS_SAVE_TIME_REQUEST";
export const TOOLS_SAVE = "Tools/TOOLS_SAVE";
export const TOOLS_SAVE_SUCCESS = "Tools/TOOLS_SAVE_SUCCESS";
export const TOOLS_CLOSE = "Tools/TOOLS_CLOSE";

/** The servers that the app talks to: "https" and "api.velora.example". */
export interface ApiStand {
  scheme: string;
  host: string;
}

/** Copies of the device's tokens, to look at. */
export interface TokenCopies {
  fcmToken: string;
  hmsToken: string;
  tokenPerma: string;
  tokenKavo: string;
}

declare module "@/store/payloads" {
  interface Payloads {
    [TOOLS_SAVE_DEFAULT]: { defaultUrl: ApiStand };
    [TOOLS_SET_INFO]: TokenCopies;
    [TOOLS_SAVE_TOKENS_IN_DEV]: Partial<Omit<TokenCopies, "hmsToken">>;
    [TOOLS_ADD_FAVORITE_STAND]: { stand: string };
    [TOOLS_REMOVE_FAVORITE_STAND]: { stand: string };
    [TOOLS_SET_DEMO_MODE]: { isEnabled: boolean };
    [TOOLS_TOGGLE_MOCK_LOCATION]: { isEnabled: boolean };
    [TOOLS_SET_MOCK_LOCATION]: { location: UserCity };
    [TOOLS_SAVE_DEVICE_INFO]: { device_info: AppSlice["infoDevice"] };
    [TOOLS_SAVE_TIME_REQUEST]: Partial<Pick<AppSlice, "infoRest" | "infoSocket">>;
    [TOOLS_SAVE]: undefined;
    [TOOLS_SAVE_SUCCESS]: undefined;
    [TOOLS_CLOSE]: undefined;
  }
}

declare module "@/store/types" {
  interface RootState {
    dev: DevSlice;
  }
}

export interface DevSlice extends TokenCopies {
  /** The API stand in use outside production builds. */
  defaultUrl: Partial<ApiStand>;
  /** Those of the build that it was chosen in. */
  settings?: number;
  forseUpdate: boolean;
  isLoadConfig?: boolean;
  /** As addresses: "https://api.velora.example". */
  favoriteStands: string[];
  /** On iOS, test builds show in it what the store's reviewers see. */
  isDemoMode: boolean;
  isMockLocation: boolean;
  /** The city that stands in for that of the user. */
  mockedLocation?: UserCity;
}

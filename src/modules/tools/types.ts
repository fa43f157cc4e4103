import type { AppSlice, UserCity } from "@/store/slices";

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

declare module "@/store/payloads" {
  interface Payloads {
    [TOOLS_SAVE_DEVICE_INFO]: { device_info: AppSlice["infoDevice"] };
    [TOOLS_SAVE_TIME_REQUEST]: Partial<Pick<AppSlice, "infoRest" | "infoSocket">>;
    [TOOLS_SAVE]: undefined;
    [TOOLS_CLOSE]: undefined;
  }
}

declare module "@/store/types" {
  interface RootState {
    dev: DevSlice;
  }
}

export interface DevSlice {
  /** The API stand in use outside production builds. */
  defaultUrl: { scheme?: string; host?: string };
  fcmToken: string;
  hmsToken: string;
  tokenPerma: string;
  tokenKavo: string;
  forseUpdate: boolean;
  isLoadConfig?: boolean;
  favoriteStands: string[];
  isDemoMode: boolean;
  isMockLocation: boolean;
  mockedLocation?: UserCity;
}

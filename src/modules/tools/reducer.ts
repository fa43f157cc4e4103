import { productSettings } from "@/platform/productSettings";
import { CONFIG_UPDATE } from "@/store/app/types";
import { createReducer } from "@/store/createReducer";
import {
  type DevSlice,
  TOOLS_ADD_FAVORITE_STAND,
  TOOLS_REMOVE_FAVORITE_STAND,
  TOOLS_SAVE_DEFAULT,
  TOOLS_SAVE_TOKENS_IN_DEV,
  TOOLS_SET_DEMO_MODE,
  TOOLS_SET_INFO,
  TOOLS_SET_MOCK_LOCATION,
  TOOLS_TOGGLE_MOCK_LOCATION,
} from "./types";

export const dev = createReducer<DevSlice>(
  {
    defaultUrl: {},
    fcmToken: "",
    hmsToken: "",
    tokenPerma: "",
    tokenKavo: "",
    forseUpdate: false,
    favoriteStands: [`https://${productSettings.apiHost}`],
    isDemoMode: true,
    isMockLocation: false,
  },
  {
    [CONFIG_UPDATE]: (state, { config: { settings } }) => ({
      ...state,
      // The servers of an earlier build aren't those of this one.
      ...(settings !== state.settings && { settings, defaultUrl: {} }),
      forseUpdate: !state.forseUpdate,
      isLoadConfig: true,
    }),
    [TOOLS_SAVE_DEFAULT]: (state, { defaultUrl }) => ({ ...state, defaultUrl: { ...defaultUrl } }),
    [TOOLS_SET_INFO]: (state, tokens) => ({ ...state, ...tokens }),
    [TOOLS_SAVE_TOKENS_IN_DEV]: (state, { fcmToken = "", tokenPerma = "", tokenKavo = "" }) => ({
      ...state,
      fcmToken,
      tokenPerma,
      tokenKavo,
    }),
    [TOOLS_ADD_FAVORITE_STAND]: (state, { stand }) =>
      state.favoriteStands.includes(stand) ? state : { ...state, favoriteStands: [...state.favoriteStands, stand] },
    [TOOLS_REMOVE_FAVORITE_STAND]: (state, { stand }) => ({
      ...state,
      favoriteStands: state.favoriteStands.filter((favorite) => favorite !== stand),
    }),
    [TOOLS_SET_DEMO_MODE]: (state, { isEnabled }) => ({ ...state, isDemoMode: isEnabled }),
    [TOOLS_TOGGLE_MOCK_LOCATION]: (state, { isEnabled }) => ({ ...state, isMockLocation: isEnabled }),
    [TOOLS_SET_MOCK_LOCATION]: (state, { location }) => ({ ...state, mockedLocation: location }),
  },
);

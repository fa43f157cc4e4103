import { PROFILE_LOGOUT } from "@/modules/profile/types";
import { CONFIG_UPDATE } from "@/store/app/types";
import { createReducer } from "@/store/createReducer";
import type { DevSlice } from "./types";

export const dev = createReducer<DevSlice>(
  {
    defaultUrl: {},
    fcmToken: "",
    hmsToken: "",
    tokenPerma: "",
    tokenKavo: "",
    forseUpdate: false,
    favoriteStands: [],
    isDemoMode: true,
    isMockLocation: false,
  },
  {
    [CONFIG_UPDATE]: (state) => ({ ...state, forseUpdate: !state.forseUpdate, isLoadConfig: true }),
    [PROFILE_LOGOUT]: (state) => ({ ...state, tokenPerma: "", tokenKavo: "" }),
  },
);

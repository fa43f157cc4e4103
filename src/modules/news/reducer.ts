import { PROFILE_LOGOUT } from "@/modules/profile/types";
import { createReducer } from "@/store/createReducer";
import type { NewsSlice } from "./types";

const initial: NewsSlice = { news: [], rates: {}, newsPage: 0, reasons: [] };

export const news = createReducer<NewsSlice>(initial, {
  [PROFILE_LOGOUT]: ({ lastReadIdLocal }) => ({ ...initial, lastReadIdLocal }),
});

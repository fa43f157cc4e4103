import { createReducer } from "@/store/createReducer";
import type { SecondCallSlice } from "./types";

export const secondCall = createReducer<SecondCallSlice>({ form: {} }, {});

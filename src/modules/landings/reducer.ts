import { createReducer } from "@/store/createReducer";
import { CheryActionTypes, type LandingSlice, TeslaActionTypes } from "./types";

const initial: LandingSlice = { model: "" };
const setModel = (_: LandingSlice, { model }: LandingSlice): LandingSlice => ({ model });

export const tesla = createReducer<LandingSlice>(initial, { [TeslaActionTypes.SET_MODEL]: setModel });
export const chery = createReducer<LandingSlice>(initial, { [CheryActionTypes.SET_MODEL]: setModel });

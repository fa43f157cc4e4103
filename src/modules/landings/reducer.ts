import { createReducer } from "@/store/createReducer";
import { CheryActionTypes, type LandingSlice, TeslaActionTypes } from "./types";

const landing = (setModel: string) =>
  createReducer<LandingSlice>({ model: "" }, { [setModel]: (_, { model }: LandingSlice) => ({ model }) });

export const tesla = landing(TeslaActionTypes.SET_MODEL);
export const chery = landing(CheryActionTypes.SET_MODEL);

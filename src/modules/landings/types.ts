export const TESLA_OPEN = "Tesla/TESLA_OPEN";
export const TESLA_CLOSE = "Tesla/TESLA_CLOSE";
export const CHERY_OPEN = "Chery/CHERY_OPEN";
export const CHERY_CLOSE = "Chery/CHERY_CLOSE";

export const TESLA_ACTIONS = { TESLA_OPEN, TESLA_CLOSE };
export const CHERY_ACTIONS = { CHERY_OPEN, CHERY_CLOSE };

export const TeslaActionTypes = { SET_MODEL: "TESLA_SET_MODEL" } as const;
export const CheryActionTypes = { SET_MODEL: "CHERY_SET_MODEL" } as const;

declare module "@/store/payloads" {
  interface Payloads {
    [TESLA_OPEN]: undefined;
    [TESLA_CLOSE]: undefined;
    [CHERY_OPEN]: undefined;
    [CHERY_CLOSE]: undefined;
    [TeslaActionTypes.SET_MODEL]: LandingSlice;
    [CheryActionTypes.SET_MODEL]: LandingSlice;
  }
}

declare module "@/store/types" {
  interface RootState {
    tesla: LandingSlice;
    chery: LandingSlice;
  }
}

/** The model that the user left his last request for. */
export interface LandingSlice {
  model: string;
}

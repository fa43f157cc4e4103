import type { UserCity } from "@/api/records";
import { log } from "@/library/log";
import type { Action } from "@/store/types";
import { slMockLocations } from "../selectors";
import { TOOLS_SET_MOCK_LOCATION, TOOLS_TOGGLE_MOCK_LOCATION } from "../types";

export const initLocationsMock: Action = () => async (dispatch, getState) => {
  log("@func", "initLocationsMock");
  if (getState().dev.mockedLocation) return;
  const [location] = slMockLocations();
  dispatch({ type: TOOLS_SET_MOCK_LOCATION, payload: { location } });
};

export const onToggleLocationMocking: Action<{ isEnabled: boolean }> =
  ({ isEnabled }, func) =>
  async (dispatch, getState) => {
    log("@func", "onToggleLocationMocking");
    const { dev, options } = getState();
    const location = isEnabled ? dev.mockedLocation : options.automaticUserLocation;
    dispatch({ type: TOOLS_TOGGLE_MOCK_LOCATION, payload: { isEnabled } });
    await dispatch(func.search.onSetUserLocation({ location }, func));
  };

export const onSetMockLocation: Action<{ location: UserCity }> =
  ({ location }, func) =>
  async (dispatch) => {
    log("@func", "onSetMockLocation");
    dispatch({ type: TOOLS_SET_MOCK_LOCATION, payload: { location } });
    await dispatch(func.search.onSetUserLocation({ location }, func));
  };

import { PROFILE_LOGOUT } from "@/modules/profile/types";
import { makeTestStore } from "@/start/testStore";
import { getMethods } from "@/store/methods";
import { deliveryActions } from "./actions";

test("the chosen city stays when its user signs out, and a city that isn't listed is no choice", () => {
  const store = makeTestStore();
  const select = (id: string) => store.dispatch(deliveryActions.onSelectCity({ id }, getMethods()));
  const chosen = () => store.getState().options.targetCityTariffs;
  void select("Омск");
  store.dispatch({ type: PROFILE_LOGOUT });
  expect(chosen()).toBe("Омск");
  void select("Другой город");
  expect(chosen()).toBeUndefined();
});

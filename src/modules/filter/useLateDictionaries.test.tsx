import { act, renderHook } from "@testing-library/react";
import type { ReactNode } from "react";
import { useSelector } from "react-redux";
import { useFormStore } from "@/library/UI/Form";
import { makeTestStore } from "@/start/testStore";
import { StoreProvider } from "@/store/StoreProvider";
import { getFilter } from "./getFilter";
import { slGlobalFilter } from "./selectors/form";
import { FILTER_LOAD_DICTIONARIE_BRANDS_SUCCESS, FILTER_SAVE, FILTER_SET_PARAMS } from "./types";
import { useLateDictionaries } from "./useLateDictionaries";

const loadBrands = (...ids: string[]) => {
  const list = Object.fromEntries(ids.map((id) => [id, { id, name: id }]));
  const found = { brandsSearch: list, modelsSearch: {}, generationsSearch: {} };
  return {
    type: FILTER_LOAD_DICTIONARIE_BRANDS_SUCCESS,
    payload: { ...found, brandsList: list, modelsList: {}, generationsList: {} },
  } as const;
};

const onFill = jest.fn();
function useFilter() {
  const search = useSelector(slGlobalFilter);
  const form = useFormStore({ initial: search, onSubmit: () => undefined });
  useLateDictionaries(form, search, onFill);
  return form;
}

test("a form that opened before its dictionaries gets what they name, but nothing over what the user chose", () => {
  const store = makeTestStore();
  const catalog = [{ brand_id: 5 }, { brand_id: 12 }];
  store.dispatch({ type: FILTER_SET_PARAMS, payload: { filter: { catalog, color_code: ["RED"], city_id: [101] } } });
  const wrapper = ({ children }: { children: ReactNode }) => <StoreProvider store={store}>{children}</StoreProvider>;
  const { result } = renderHook(useFilter, { wrapper });
  const brands = () => Object.keys(result.current.get().values.brand?.brandList ?? {});
  const searched = () => getFilter(result.current.get().values).filter;
  expect(brands()).toEqual([]);
  // Should they never come, the search still loses nothing.
  expect(searched()).toEqual({ catalog, color_code: ["RED"], city_id: [101] });

  act(() => void store.dispatch(loadBrands("5")));
  expect(brands()).toEqual(["5-include"]);
  expect(searched().catalog).toEqual([{ brand_id: 5, mode: "include" }]);
  expect(onFill).toHaveBeenCalledTimes(1);

  act(() => result.current.change("brand", {}));
  act(() => void store.dispatch(loadBrands("5", "12")));
  act(() => void store.dispatch({ type: FILTER_SAVE, payload: { filter: {} } }));
  expect(brands()).toEqual([]);
  expect(searched()).not.toHaveProperty("catalog");
  expect(onFill).toHaveBeenCalledTimes(1);
});

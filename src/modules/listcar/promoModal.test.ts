import { makeTestStore, restoreSlices, send } from "@/start/testStore";
import { slModalInListCars } from "./selectors";
import { LISTCAR_NEED_SHOW_MODAL_PROMO, LISTCAR_SHOW_MODAL_PROMO } from "./types";

test("a list lays over itself what it is asked to, once, or whenever its link insists", () => {
  const store = makeTestStore();
  const inGroup = (type?: string) => ({ type: "HINT", value: { title: type }, groupValue: { type } });
  const blocks = [inGroup("main"), inGroup(), inGroup("bottom")];
  restoreSlices(store, { promo: { modalsPromo: { spring: { id: 1, alias: "spring", blocks } } } });
  const ask = (currentOpenModalInListCars?: string, openModalIsRepeat?: boolean) => {
    send(store, LISTCAR_NEED_SHOW_MODAL_PROMO, { currentOpenModalInListCars, openModalIsRepeat });
    return slModalInListCars(store.getState())?.blocks.map(({ title }) => title);
  };
  expect([ask(), ask("autumn"), ask("constructor")]).toEqual([undefined, undefined, undefined]);
  expect(ask("spring")).toEqual(["main", "bottom"]);
  send(store, LISTCAR_SHOW_MODAL_PROMO);
  expect(slModalInListCars(store.getState())).toBeUndefined();
  expect([ask("spring"), ask("spring", true)]).toEqual([undefined, ["main", "bottom"]]);
});

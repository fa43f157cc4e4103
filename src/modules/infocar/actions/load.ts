import { type Car, isRequestFailure, RestV2 } from "@/api";
import { ask } from "@/feature/ask";
import { log } from "@/library/log";
import { arrayToMap } from "@/library/Utils/lists";
import { record, text } from "@/library/Utils/shapes";
import type { MethodRegistry } from "@/store/methods";
import type { Payloads } from "@/store/payloads";
import { watch } from "@/store/session";
import type { Action, GetState, Operation } from "@/store/types";
import { isSameCar } from "../shown";
import {
  INFO_CAR_LOAD_SIMILAR_CARS,
  INFOCAR_LOAD_DELEVERY,
  INFOCAR_LOAD_INFO,
  INFOCAR_LOAD_INFO_FAILD,
  INFOCAR_LOAD_INFO_SUCCESS,
} from "../types";
import { forgetPayment } from "./payment";

/** A new load of the card takes the place of the one before, whatever each of them loads. */
export const watchLoad = (getState: GetState) => watch(getState, { isPublic: true, latest: "infocar.loadCard" });

/** Whether the card is still about the car for which something was begun. */
type IsWanted = () => boolean;
interface CardLoad {
  isLoaded: boolean;
  isWanted: IsWanted;
}

const OUTDATED = "Another car is open now";

/** The server refuses an id that can't be one, and one that it doesn't know. */
const isMissing = (error: unknown): boolean =>
  isRequestFailure(error) && (error.status === 400 || error.status === 404);

/**
 * Loads what stands on the card. A load that a newer one has replaced ends without a word; any other ends with a car or
 * a failure, so that the card never waits for ever.
 */
export const loadCard =
  (find: () => Promise<Payloads[typeof INFOCAR_LOAD_INFO_SUCCESS]>): Operation<Promise<CardLoad>> =>
  async (dispatch, getState) => {
    const isLatest = watchLoad(getState);
    const isSame = watch(getState, { isPublic: true, car: true });
    const isWanted = () => isLatest() && isSame();
    dispatch({ type: INFOCAR_LOAD_INFO });
    dispatch(forgetPayment());
    try {
      const payload = await find();
      if (!isWanted()) throw new Error(OUTDATED);
      dispatch({ type: INFOCAR_LOAD_INFO_SUCCESS, payload });
      return { isLoaded: true, isWanted };
    } catch (error) {
      log("@func", "infocar.loadCard err", error);
      if (isLatest()) dispatch({ type: INFOCAR_LOAD_INFO_FAILD, payload: { isMissing: isMissing(error) } });
      return { isLoaded: false, isWanted };
    }
  };

const Legal = record({ legal_name: text, legal_address: text, psrn: text });

/** Without all three the card can't say who sells. */
function isSellerKnown(getState: GetState, { partner_name = "" }: Car): boolean {
  const legal = Legal(getState().dictionaries.partnersNames[partner_name]);
  return Boolean(legal?.legal_name && legal.legal_address && legal.psrn);
}

const loadTariffs =
  ({ city_id: from, uuid }: Car, isWanted: IsWanted): Operation<Promise<void>> =>
  async (dispatch) => {
    if (from === 0) return;
    const load = async () => {
      const { tariffs } = await RestV2.request("getDeliveryTariffs", { from, car_uuid: uuid });
      if (!isWanted()) throw new Error(OUTDATED);
      return { delivery: arrayToMap(tariffs, "to_name"), id: uuid };
    };
    await dispatch(ask(INFOCAR_LOAD_DELEVERY, load));
  };

const loadSimilar =
  (uuid: string, isWanted: IsWanted): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    const load = async () => {
      const { id: user_id } = getState().user;
      const { result } = await RestV2.request("getSimilarCars", { uuid, user_id });
      if (!isWanted()) throw new Error(OUTDATED);
      const list = { filter: { uuid: result }, perPage: result.length };
      const { results } = result.length > 0 ? await RestV2.request("getCars", list, { alongside: true }) : {};
      if (!isWanted()) throw new Error(OUTDATED);
      return { similarCars: arrayToMap(results, "uuid") };
    };
    await dispatch(ask(INFO_CAR_LOAD_SIMILAR_CARS, load, "_FAILED"));
  };

/** What follows once the car stands on the card. */
const complete =
  (car: Car, isWanted: IsWanted, func: MethodRegistry): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    if (!isSellerKnown(getState, car)) void dispatch(func.filter.onLoadPartnerName({}, func));
    await dispatch(loadTariffs(car, isWanted));
    if (isWanted()) void dispatch(func.rating.checkStart({}, func));
  };

/** Loads the car that was opened. */
export const onLoadInfo: Action = (_params, func) => async (dispatch, getState) => {
  const { openCarId: uuid } = getState().searcher;
  let loaded: Car | undefined;
  const { isWanted } = await dispatch(
    loadCard(async () => {
      const { car } = await RestV2.request("getCar", { uuid });
      if (!isSameCar(car.uuid, uuid)) {
        log.warn("Open car id", uuid, "response uuid car", car.uuid, "id car", car.id);
        throw new Error("The answer is about another car");
      }
      loaded = car;
      return { id: car.uuid, car };
    }),
  );
  if (loaded && isWanted()) await dispatch(complete(loaded, isWanted, func));
  if (isWanted()) void dispatch(loadSimilar(uuid, isWanted));
};

import { CANCELLED, ClientTokenType, type RequestFailure, RestV2 } from "@/api";
import type { MediaFile } from "@/library/File";
import { log } from "@/library/log";
import { isEmpty } from "@/library/Utils/objects";
import { tryToFill } from "@/library/Utils/timing";
import type { MethodRegistry } from "@/store/methods";
import { writeNow } from "@/store/persist";
import { layOver, pickRipe, slTargetAd } from "@/store/selectors/ad";
import { watch } from "@/store/session";
import type { Action, Operation, RootState } from "@/store/types";
import { changeEntries, enter, isSameAd, markSent, pickForReview, pickWhole, withoutSent } from "../entries";
import { isRefused, mayPassLater } from "../faults";
import { toUpdate } from "../fields";
import { isUnfinished } from "../isAd";
import { reviewOf } from "../selectors";
import {
  ADSUBMISSION_SET_CAR_EDIT_FIELDS,
  ADSUBMISSION_UPDATE_AD_IN_ADS,
  ADSUBMISSION_UPDATE_DRAFT,
  ADSUBMISSION_UPDATE_DRAFT_FAILD,
  ADSUBMISSION_UPDATE_DRAFT_SUCCESS,
  type AdCar,
  type AdData,
  type AdLastStep,
  type Entries,
  type Entry,
} from "../types";
import { editEntries, findAd, inTurn, isInWizard, refresh } from "./loading";
import { tellFailure } from "./toasts";

interface Save {
  car_id: number;
  /** The ad as it stood on the screen when its owner pressed the button that publishes it. */
  published?: AdCar;
  /** Asked when the ad can leave at last, which offline takes long. */
  isWanted?(): boolean;
  /** Also what stands in steps that aren't confirmed. */
  isLeaving?: boolean;
  lastStep?: AdLastStep;
  /** Whoever asked for it tells the user himself that it has failed. */
  isTold?: boolean;
}

/** Nobody publishes what he hasn't seen, be it of another device or of the moderators. */
export const CHANGED = new Error("The ad isn't what it was on the screen");
export const REVIEWED = new Error("The moderators have new remarks");

/**
 * The API takes whole ads only. So that a save changes nothing but what was entered, the ad is loaded first, and the
 * entries are laid over it.
 */
const send =
  ({ car_id, published, isWanted, isLeaving, lastStep }: Save): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    const find = () => getState().ad.unsent[car_id] ?? {};
    /** What the server refuses stands in its steps again, for the owner to mend. */
    const refuse = (refused: Entries) =>
      void dispatch(
        editEntries(car_id, (all) =>
          changeEntries(all, (name, entry) =>
            entry === refused[name] ? { ...entry, isBegun: true, isRefused: true } : entry,
          ),
        ),
      );
    const ad = await dispatch(refresh(car_id)).catch((error) => {
      if (isRefused(error)) refuse(pickRipe(find()));
      throw error;
    });
    const ripe = isLeaving ? pickWhole(find(), ad.data ?? {}) : pickRipe(find());
    // What the moderators wait for goes alone, lest something else is published with it.
    const forReview = published ? {} : pickForReview(ripe);
    const isFinal = Boolean(published) || !isEmpty(forReview);
    const entries = isEmpty(forReview) ? ripe : forReview;
    if (isEmpty(entries)) {
      // An earlier save has taken them along, or an earlier press has published the ad, though its answer was lost.
      if (published ? isUnfinished(published) && !isUnfinished(ad) : !lastStep) return;
    }
    const next = layOver(ad, entries);
    if (published && !isSameAd(published, next)) throw CHANGED;
    if (published && !isEmpty(reviewOf(next, getState().ad.carsEditField).review_data)) throw REVIEWED;

    dispatch({ type: ADSUBMISSION_UPDATE_DRAFT });
    const sent = markSent(entries);
    dispatch(
      editEntries(car_id, (all) => changeEntries(all, (name, entry) => (entry === entries[name] ? sent[name] : entry))),
    );
    /** Only its answer was lost. */
    const isPublished = async ({ status }: RequestFailure) => {
      const now = await dispatch(refresh(car_id)).catch(() => ad);
      const isTouched = typeof status !== "number" && now.updated_at !== ad.updated_at;
      return !isUnfinished(now) && (isTouched || now.moderation_status !== ad.moderation_status);
    };
    try {
      const data = toUpdate(next.data ?? {});
      const { error_code } = await RestV2.request(
        "updateDraft",
        { car_id, data, temp_save: !isFinal, lastStep, tokens: [ClientTokenType.JWT] },
        { isWanted },
      );
      // The API hands over such a refusal as an answer.
      if (error_code) throw { ok: false, status: 400, data: { error_code } } satisfies RequestFailure;
    } catch (error) {
      dispatch({ type: ADSUBMISSION_UPDATE_DRAFT_FAILD });
      if (isRefused(error) && !published) refuse(sent);
      if (!published || !mayPassLater(error) || !(await isPublished(error))) throw error;
    }
    dispatch({ type: ADSUBMISSION_UPDATE_DRAFT_SUCCESS });
    // The user may have deleted it meanwhile.
    if (!findAd(getState(), car_id).car_id) return;
    dispatch({ type: ADSUBMISSION_UPDATE_AD_IN_ADS, payload: { cars: { [car_id]: next } } });
    dispatch(editEntries(car_id, (all) => withoutSent(all, sent)));
    if (!isEmpty(forReview)) await dispatch(send({ car_id }));
  };

/** Its owner has turned away from a new ad, which he was promised to find as he left it. */
const isLeft = (state: RootState, car_id: number): boolean =>
  !isInWizard(state, car_id) && isUnfinished(findAd(state, car_id));

/** Resolves to what has gone wrong, if anything. What the server doesn't have is kept, and sent again. */
export const save =
  (request: Save, func: MethodRegistry): Operation<Promise<unknown>> =>
  async (dispatch, getState) => {
    const { car_id, isTold } = request;
    const isSameUser = watch(getState);
    const isLeaving = () => Boolean(request.isLeaving) && isLeft(getState(), car_id);
    const isMissing = () => isSameUser() && (isLeaving() || !isEmpty(pickRipe(getState().ad.unsent[car_id])));
    void writeNow();
    let fault: unknown;
    try {
      await inTurn(car_id, async () => {
        if (!isSameUser()) throw CANCELLED;
        await dispatch(send(request));
      });
    } catch (error) {
      fault = error;
      log("@func", "adsubmission.updateDraft err", error);
      if (isRefused(error) && !isTold) dispatch(tellFailure("Не удалось сохранить изменения в объявлении"));
    }
    // Who wanted to publish it was told that it has failed: that is his to repeat.
    const again = () => void dispatch(save({ car_id, isLeaving: isLeaving() }, func));
    if (mayPassLater(fault)) tryToFill(`draft ${car_id}`, isMissing, again);
    // The card of the ad shows what is saved.
    if (getState().searcher.openCar.id === car_id) {
      const { uuid } = getState().ad.cars[car_id]?.data ?? {};
      void dispatch(func.infocar.onLoadAdInfo({ car_id, uuid, is_fone: true }, func));
    }
    return fault;
  };

/** Sends what the server hadn't got when the app was closed. */
export const onSendUnsent: Action = (_params, func) => async (dispatch, getState) => {
  for (const [id, entries] of Object.entries(getState().ad.unsent)) {
    const car_id = Number(id);
    const isLeaving = isLeft(getState(), car_id);
    if (isLeaving || !isEmpty(pickRipe(entries))) void dispatch(save({ car_id, isLeaving }, func));
  }
};

const keep =
  (car_id: number, data: AdData, more: Pick<Entry, "isBegun" | "isForReview" | "files">): Operation =>
  (dispatch, getState) => {
    const { data: draft = {} } = findAd(getState(), car_id);
    dispatch(editEntries(car_id, (entries) => enter(entries, draft, data, { ...more, at: Date.now() })));
  };

interface Update {
  data?: AdData;
  /** Without it the change goes out with the next save. */
  isServer?: boolean;
  /** The ad is with the moderators already, and they are to see this, too. */
  isPublish?: boolean;
  lastStep?: AdLastStep;
  callback?(): void;
  reject?(): void;
}

/** Changes the ad in the wizard and saves it. Nobody has to wait for the server. */
export const update: Action<Update> =
  ({ data, isServer = true, isPublish: isForReview, lastStep, callback, reject }, func) =>
  async (dispatch, getState) => {
    const { car_id } = slTargetAd(getState());
    if (!car_id) {
      reject?.();
      return;
    }
    if (data) dispatch(keep(car_id, data, { isForReview }));
    if (!isServer) return;
    void dispatch(save({ car_id, lastStep, isTold: Boolean(reject) }, func)).then((fault) =>
      fault ? reject?.() : callback?.(),
    );
  };

/** Keeps what stands in a step before that is confirmed, and the files that are still on their way. */
export const onEnter: Action<{ carId?: number; data: AdData; files?: MediaFile[] }> =
  ({ carId, data, files }, func) =>
  async (dispatch, getState) => {
    const car_id = carId ?? slTargetAd(getState()).car_id;
    if (!car_id) return;
    dispatch(keep(car_id, data, { isBegun: true, files }));
    // Photos may arrive when their owner has turned away already.
    if (isLeft(getState(), car_id)) void dispatch(save({ car_id, isLeaving: true }, func));
  };

/** Whoever turns away from a new ad finds all of it on his other devices, too. */
export const onLeave: Action = (_params, func) => async (dispatch, getState) => {
  const { isEdit, targetInfoAd, unsent } = getState().ad;
  const { car_id } = targetInfoAd;
  if (!isEdit && car_id && unsent[car_id]) void dispatch(save({ car_id, isLeaving: true }, func));
};

/** Gives up what was changed in a step of an edited ad and not confirmed. */
export const onRebootInfoAd: Action = () => async (dispatch, getState) => {
  const { isEdit, targetEditAd } = getState().ad;
  const { car_id } = targetEditAd;
  if (isEdit && car_id) dispatch(editEntries(car_id, pickRipe));
};

/** The moderator's remarks on these parts are dealt with. */
export const onSetCarEditFields: Action<{ keyList: string[] }> =
  ({ keyList }) =>
  async (dispatch, getState) => {
    const { isEdit, targetEditAd } = getState().ad;
    if (!isEdit || !targetEditAd.car_id) return;
    dispatch({ type: ADSUBMISSION_SET_CAR_EDIT_FIELDS, payload: { id: targetEditAd.car_id, fields: keyList } });
  };

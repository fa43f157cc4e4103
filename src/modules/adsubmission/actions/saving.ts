import { CANCELLED, ClientTokenType, type RequestFailure, RestV2 } from "@/api";
import { log } from "@/library/log";
import { isFalsy } from "@/library/Utils/guards";
import { isEmpty } from "@/library/Utils/objects";
import { functionLast, tryToFill } from "@/library/Utils/timing";
import { Navigation } from "@/services/Navigation";
import { perUser } from "@/store/memory";
import type { MethodRegistry } from "@/store/methods";
import { writeNow } from "@/store/persist";
import { joinDocuments, layOver, listDocuments, slTargetAd } from "@/store/selectors/ad";
import { watch } from "@/store/session";
import type { Action, Operation, RootState } from "@/store/types";
import { arrive, enter, isOverwritten, isSameAd, launch, refuse } from "../entries";
import { isRefused, mayPassLater } from "../faults";
import { toUpdate } from "../fields";
import { isUnfinished } from "../isAd";
import { hasOpenRemarks, reviewOf, slDraft } from "../selectors";
import {
  ADSUBMISSION_SET_CAR_EDIT_FIELDS,
  ADSUBMISSION_UPDATE_AD_IN_ADS,
  ADSUBMISSION_UPDATE_DRAFT,
  ADSUBMISSION_UPDATE_DRAFT_FAILD,
  ADSUBMISSION_UPDATE_DRAFT_SUCCESS,
  ADSUBMISSION_UPDATE_STEP,
  type AdCar,
  type AdData,
  type AdLastStep,
  type AdWizardStep,
} from "../types";
import { isFurther } from "../wizard";
import { editUnsent, findAd, inTurn, isInWizard, refresh, serverTime } from "./loading";
import { tellFailure } from "./toasts";

interface Save {
  car_id: number;
  /** The ad as it stood on the screen when its owner pressed the button that publishes it. */
  published?: AdCar;
  /** Asked when the ad can leave at last, which offline takes long. */
  isWanted?(): boolean;
  /** Also what stands in steps that aren't confirmed. */
  isLeaving?: boolean;
  /** Its owner has pressed a button: it goes out though nothing has changed. */
  isAsked?: boolean;
  lastStep?: AdLastStep;
  /** Whoever asked for it tells the user himself that it has failed. */
  isQuiet?: boolean;
}

/** Nobody publishes what he hasn't seen, be it of another device or of the moderators. */
export const CHANGED = new Error("The ad isn't what it was on the screen");
export const REVIEWED = new Error("The moderators have new remarks");

/** Until the ad is looked at again: a save from elsewhere may have overwritten it. */
const LOOK_MS = 1000;

/**
 * The API takes whole ads only. So that a save changes nothing but what was entered, the ad is loaded first, and the
 * entries are laid over it.
 */
const send =
  (request: Save, func: MethodRegistry): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    const { car_id, published, isWanted, isAsked, lastStep } = request;
    const change = (next: Parameters<typeof editUnsent>[1]) => void dispatch(editUnsent(car_id, next));
    const start = Date.now();
    const ad = await dispatch(refresh(car_id)).catch((error) => {
      // `refuse` takes back only what is on its way.
      if (isRefused(error)) change((unsent) => refuse(launch(unsent, {})));
      throw error;
    });
    const isLeaving = request.isLeaving && isUnfinished(ad);
    const launched = launch(getState().ad.unsent[car_id] ?? {}, { published, isLeaving });
    const { saved = [], sent = {} } = launched;
    const isForReview = !published && Object.values(sent).some((entry) => entry.isForReview);
    if (isEmpty(sent) && !isOverwritten(launched, ad)) {
      // An earlier save has taken them along.
      if (!published && !isAsked) return;
      // An earlier press has published the ad, though its answer was lost.
      if (published && isUnfinished(published) && !isUnfinished(ad)) return;
    }
    const next = layOver(ad, ...saved, sent);
    if (published && !isSameAd(published, next)) throw CHANGED;
    if (published && hasOpenRemarks(reviewOf(next, getState().ad.carsEditField).review_data)) throw REVIEWED;

    dispatch({ type: ADSUBMISSION_UPDATE_DRAFT });
    change(() => launched);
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
        { car_id, data, temp_save: !published && !isForReview, lastStep, tokens: [ClientTokenType.JWT] },
        { isWanted },
      );
      // The API hands over such a refusal as an answer.
      if (error_code) throw { ok: false, status: 400, data: { error_code } } satisfies RequestFailure;
    } catch (error) {
      dispatch({ type: ADSUBMISSION_UPDATE_DRAFT_FAILD });
      if (isRefused(error) && !published) change(refuse);
      if (!published || !mayPassLater(error) || !(await isPublished(error))) throw error;
    }
    dispatch({ type: ADSUBMISSION_UPDATE_DRAFT_SUCCESS });
    // The user may have deleted it meanwhile.
    if (!findAd(getState(), car_id).car_id) return;
    dispatch({ type: ADSUBMISSION_UPDATE_AD_IN_ADS, payload: { cars: { [car_id]: next } } });
    const took = Date.now() - start;
    // Behind a publication nothing goes out by itself.
    change((unsent) => ({ ...arrive(unsent, serverTime(getState()), took), ...(published && { saved: [] }) }));
    // The rest, which `launch` has held back.
    if (isForReview) await dispatch(send({ car_id }, func));
  };

/** Its owner has turned away from a new ad, which he was promised to find as he left it. */
const isLeft = (state: RootState, car_id: number): boolean =>
  !isInWizard(state, car_id) && isUnfinished(findAd(state, car_id));

/** What an ad's owner has confirmed and the server doesn't have, or may have lost again. */
const isWaiting = ({ ad }: RootState, car_id: number): boolean => {
  const { [car_id]: { saved, sent, confirmed } = {} } = ad.unsent;
  return ![saved, sent, confirmed].every(isEmpty);
};

interface Job extends Save {
  /** Resolves to what has gone wrong, if anything. */
  end?: Promise<unknown>;
  /** A later save, which holds all that this one would. */
  heir?: Job;
}
/** By ad: the last save that waits for its turn. */
const jobs = perUser(() => new Map<number, Job>());

/**
 * Resolves to what has gone wrong, if anything. What the server doesn't have is kept, and sent again. A save that still
 * waits for another one is replaced by the next.
 */
export const save =
  (request: Save, func: MethodRegistry): Operation<Promise<unknown>> =>
  (dispatch) => {
    const { car_id } = request;
    const before = jobs().get(car_id);
    const job: Job = { ...request };
    if (before && !before.published) {
      before.heir = job;
      job.isLeaving ||= before.isLeaving;
      job.isAsked ||= before.isAsked;
      job.lastStep ??= before.lastStep;
    }
    jobs().set(car_id, job);
    job.end = dispatch(run(job, func));
    return job.end;
  };

const run =
  (job: Job, func: MethodRegistry): Operation<Promise<unknown>> =>
  async (dispatch, getState) => {
    const { car_id, isQuiet, published } = job;
    const isSameUser = watch(getState);
    const waiting = jobs();
    const isLeaving = () => Boolean(job.isLeaving) && isLeft(getState(), car_id);
    const isMissing = () => isSameUser() && (isLeaving() || isWaiting(getState(), car_id));
    void writeNow();
    let fault: unknown;
    try {
      await inTurn(car_id, async () => {
        if (job.heir) return;
        if (waiting.get(car_id) === job) waiting.delete(car_id);
        if (!isSameUser()) throw CANCELLED;
        await dispatch(send(job, func));
      });
    } catch (error) {
      fault = error;
      log("@func", "adsubmission.updateDraft err", error);
      if (isRefused(error) && !isQuiet) dispatch(tellFailure("Не удалось сохранить изменения в объявлении"));
    }
    if (job.heir) return job.heir.end;
    // Who wanted to publish it was told that it has failed: that is his to repeat. What he has entered is saved.
    const again = () => void dispatch(save({ car_id, isLeaving: isLeaving() }, func));
    const isUncertain = () => isSameUser() && !isEmpty(getState().ad.unsent[car_id]?.saved);
    if (mayPassLater(fault)) tryToFill(`draft ${car_id}`, isMissing, again);
    else if (fault && published && isMissing()) again();
    else if (!fault && isUncertain()) functionLast(`ad ${car_id}`, () => isUncertain() && again(), LOOK_MS);
    // The card of the ad shows what is saved.
    if (getState().searcher.openCar.id === car_id) {
      const { uuid } = getState().ad.cars[car_id]?.data ?? {};
      void dispatch(func.infocar.onLoadAdInfo({ car_id, uuid, is_fone: true }, func));
    }
    return fault;
  };

/** Sends what the server hasn't got, once the app has started or the wizard is closed. */
export const onSendUnsent: Action = (_params, func) => async (dispatch, getState) => {
  for (const car_id of Object.keys(getState().ad.unsent).map(Number)) {
    const isLeaving = isLeft(getState(), car_id);
    if (isLeaving || isWaiting(getState(), car_id)) void dispatch(save({ car_id, isLeaving }, func));
    void dispatch(func.adsubmission.onSendImage({ carId: car_id }, func));
  }
};

type Entering = Pick<Parameters<typeof enter>[3], "isConfirmed" | "isForReview">;
const keep =
  (car_id: number, data: AdData, more: Entering): Operation =>
  (dispatch, getState) => {
    const entered = { ...more, at: serverTime(getState()) };
    dispatch(editUnsent(car_id, (unsent) => enter(unsent, findAd(getState(), car_id), data, entered)));
  };

interface Update {
  data?: AdData;
  lastStep?: AdLastStep;
  callback?(): void;
  reject?(): void;
}

/** Changes the ad in the wizard and saves it. Nobody has to wait for the server. */
export const update: Action<Update> =
  ({ data, lastStep, callback, reject }, func) =>
  async (dispatch, getState) => {
    const { car_id } = slTargetAd(getState());
    if (!car_id) {
      reject?.();
      return;
    }
    if (data) dispatch(keep(car_id, data, { isConfirmed: true }));
    void dispatch(save({ car_id, lastStep, isAsked: true, isQuiet: Boolean(reject) }, func)).then((fault) =>
      fault ? reject?.() : callback?.(),
    );
  };

/** Keeps what stands in a step before that is confirmed. Documents need no button: each counts once it has arrived. */
export const onEnter: Action<{ carId?: number; data: AdData; isForReview?: boolean }> =
  ({ carId, data, isForReview }, func) =>
  async (dispatch, getState) => {
    const car_id = carId ?? slTargetAd(getState()).car_id;
    if (!car_id) return;
    const documents = listDocuments(data.documents);
    const arrived = documents.filter(([, { file }]) => !file);
    const isConfirmed = Boolean(data.documents);
    if (isConfirmed) dispatch(keep(car_id, { documents: joinDocuments(arrived) }, { isConfirmed, isForReview }));
    if (!isConfirmed || arrived.length < documents.length) dispatch(keep(car_id, data, { isForReview }));
    // Photos may arrive when their owner has turned away already. After a publication he sends all documents at once.
    const isLeaving = isLeft(getState(), car_id);
    if (isLeaving || (isConfirmed && !Navigation.isOpen("info"))) void dispatch(save({ car_id, isLeaving }, func));
  };

/** Whoever turns away from the app in the middle of a new ad finds all of it on his other devices, too. */
export const onLeave: Action = (_params, func) => async (dispatch, getState) => {
  const { isEdit, targetInfoAd, unsent } = getState().ad;
  const { car_id } = targetInfoAd;
  if (!isEdit && car_id && unsent[car_id]) void dispatch(save({ car_id, isLeaving: true }, func));
};

/** The moderator's remarks on these parts are dealt with. */
export const onSetCarEditFields: Action<{ keyList: string[] }> =
  ({ keyList }) =>
  async (dispatch, getState) => {
    const { isEdit, targetEditAd } = getState().ad;
    if (!isEdit || !targetEditAd.car_id) return;
    dispatch({ type: ADSUBMISSION_SET_CAR_EDIT_FIELDS, payload: { id: targetEditAd.car_id, fields: keyList } });
  };

/** What comes after each part of an ad, what the server is told of that, and by which field it is still missing. */
const ROAD = {
  data: ["option", "options", "option_groups"],
  option: ["city", "city", "city"],
  city: ["price", "price", "price"],
  price: ["photo", "photo", "images"],
  photo: ["description", "description", "description"],
  description: ["preview", "preview", "description"],
} satisfies { [part in AdWizardStep]?: [next: AdWizardStep, lastStep: AdLastStep, field: keyof AdData] };

/** Every save sends a list of options and of photos: an empty one says nothing, unlike an empty description. */
const isUnset = (value: unknown) => value !== "" && (isFalsy(value) || isEmpty(value));

/**
 * Saves one part of the ad. A new ad then goes on. In one that is edited the remarks on its fields are done with, and
 * what the preview shows is saved only when it has changed.
 */
export const savePart =
  (part: keyof typeof ROAD, data: AdData, func: MethodRegistry, fields = Object.keys(data)): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    const [step, lastStep, field] = ROAD[part];
    const { isEdit, step: reached } = getState().ad;
    const draft = slDraft(getState());
    const isShown = part === "city" || part === "price" || part === "description";
    if (isEdit && isShown && isSameAd({ data: draft }, { data: { ...draft, ...data } })) return;
    void dispatch(update({ data, lastStep: isUnset(draft[field]) ? lastStep : undefined }, func));
    if (!isEdit && !isFurther(reached, part)) dispatch({ type: ADSUBMISSION_UPDATE_STEP, payload: { step } });
    void dispatch(onSetCarEditFields({ keyList: fields }, func));
  };

import { ClientTokenType, RestV2 } from "@/api";
import { ask } from "@/feature/ask";
import type { MediaFile } from "@/library/File";
import { log } from "@/library/log";
import type { DocKey, LoadDoc } from "@/library/UI/DocList";
import { until } from "@/library/Utils/timing";
import { appState } from "@/platform/appState";
import type { MethodRegistry } from "@/store/methods";
import { joinDocuments, listDocuments, slTargetAd } from "@/store/selectors/ad";
import { watch } from "@/store/session";
import type { Action, Operation, RootState } from "@/store/types";
import { ADSUBMISSION_UPLOAD_DOC, ADSUBMISSION_UPLOAD_PHOTO, type AdPhoto } from "../types";
import { getUploads, noteUpload } from "../uploads";
import { findEntered } from "./loading";
import { onEnter, onSetCarEditFields, update } from "./saving";

/** The address of a file on this device may hold "http", too. */
const isOnServer = (address = ""): boolean => /^https?:/i.test(address);

/** Photos of the car and of its documents go to the server by different calls. */
async function send(file: MediaFile, isDocument: boolean, onProgress: (part: number) => void): Promise<AdPhoto> {
  const call = { file: { ...file, onProgress }, tokens: [ClientTokenType.JWT] };
  const photo = isDocument
    ? { urls: { url_original: (await RestV2.request("uploadFile", call)).url } }
    : await RestV2.request("uploadImage", call);
  const { url_original, url_preview }: AdPhoto["urls"] = photo.urls;
  if (!isOnServer(url_original) && !isOnServer(url_preview)) throw new Error("not exist valid url");
  return photo;
}

interface Waiting {
  file: MediaFile;
  isDocument: boolean;
}
/** The files of an ad that are still on this device, in their order. */
function listWaiting(state: RootState, carId: number): Waiting[] {
  const { images = [], documents } = findEntered(state, carId);
  const ofDocuments = listDocuments(documents).map(([, photo]) => photo);
  return [images, ofDocuments].flatMap((photos, place) =>
    photos.flatMap(({ file }) => (file ? [{ file, isDocument: place > 0 }] : [])),
  );
}

/** A file has become a photo of the ad, unless its owner has removed it meanwhile. */
const replace =
  (carId: number, { file, isDocument }: Waiting, photo: AdPhoto, func: MethodRegistry): Operation =>
  (dispatch, getState) => {
    if (!listWaiting(getState(), carId).some((waiting) => waiting.file.uri === file.uri)) return;
    const { images = [], documents } = findEntered(getState(), carId);
    const take = <Photo extends { file?: MediaFile }>(one: Photo) => (one.file?.uri === file.uri ? photo : one);
    const data = isDocument
      ? { documents: joinDocuments(listDocuments(documents).map(([slot, one]) => [slot, take(one)])) }
      : { images: images.map(take) };
    void dispatch(onEnter({ carId, data }, func));
  };

const upload =
  (carId: number, waiting: Waiting, func: MethodRegistry): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    const { file, isDocument } = waiting;
    const isSameUser = watch(getState);
    const note = (state?: number | "failed") => isSameUser() && noteUpload(file.uri, state);
    note(0);
    let photo: AdPhoto | undefined;
    const load = async () => {
      photo = await send(file, isDocument, note);
      await until(appState.isInUse);
      return undefined;
    };
    await dispatch(ask(isDocument ? ADSUBMISSION_UPLOAD_DOC : ADSUBMISSION_UPLOAD_PHOTO, load));
    if (photo && isSameUser()) dispatch(replace(carId, waiting, photo, func));
    note(photo ? undefined : "failed");
  };

/** Adds photos to an ad, and uploads one after the other what of it is still on this device. */
export const onSendImage: Action<{ carId?: number; files?: readonly MediaFile[] }> =
  ({ carId = 0, files = [] }, func) =>
  async (dispatch, getState) => {
    log("@func", "adsubmission.onSendImage", files.length);
    const isSameUser = watch(getState);
    if (files.length > 0) {
      const { images = [] } = findEntered(getState(), carId);
      await dispatch(
        onEnter({ carId, data: { images: [...images, ...files.map((file) => ({ urls: {}, file }))] } }, func),
      );
    }
    const find = () => listWaiting(getState(), carId).find(({ file }) => getUploads()[file.uri] === undefined);
    for (let next = find(); next && isSameUser(); next = find()) await dispatch(upload(carId, next, func));
  };

/** The photos of an ad's documents by their slots. */
const findDocuments = (state: RootState, carId: number) =>
  Object.fromEntries(listDocuments(findEntered(state, carId).documents));
const keepDocuments = (carId: number, slots: ReturnType<typeof findDocuments>) => ({
  carId,
  data: { documents: joinDocuments(Object.entries(slots) as Parameters<typeof joinDocuments>[0]) },
});

/** Uploads a document. It belongs to the ad as soon as it is there, however its owner leaves the screen. */
export const onLoadDoc: Action<Parameters<LoadDoc>[0] & { isPublish?: boolean }> =
  ({ files: [file], type, callback, isPublish }, func) =>
  async (dispatch, getState) => {
    log("@func", "adsubmission.onLoadDoc", type);
    const { car_id: carId = 0 } = slTargetAd(getState());
    if (getUploads()[file.uri] === undefined) {
      const slots = { ...findDocuments(getState(), carId), [type]: { file } };
      await dispatch(onEnter({ ...keepDocuments(carId, slots), isForReview: isPublish }, func));
      await dispatch(upload(carId, { file, isDocument: true }, func));
    }
    await until(() => typeof getUploads()[file.uri] !== "number");
    const url = findDocuments(getState(), carId)[type]?.urls?.url_original;
    callback({ ...file, url }, type, url ? "success" : "error");
  };

export const onDeleteDoc: Action<{ type: DocKey }> =
  ({ type }, func) =>
  async (dispatch, getState) => {
    const { car_id: carId = 0 } = slTargetAd(getState());
    const { [type]: _removed, ...slots } = findDocuments(getState(), carId);
    await dispatch(onEnter(keepDocuments(carId, slots), func));
  };

const FIELDS = ["driver_license", "ptsFront", "ptsBack", "stsFront", "stsBack"];

/** Each document was saved when it arrived. Those on the screen may lack what another device has added since. */
export const onSaveDoc: Action<{ callback?(): void }> =
  ({ callback }, func) =>
  async (dispatch) => {
    log("@func", "adsubmission.onSaveDoc");
    void dispatch(update({ callback }, func));
    void dispatch(onSetCarEditFields({ keyList: FIELDS }, func));
  };

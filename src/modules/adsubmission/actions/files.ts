import { ClientTokenType, RestV2 } from "@/api";
import type { MediaFile } from "@/library/File";
import { log } from "@/library/log";
import type { DocKey, DocSlot, DocSlots, LoadDoc } from "@/library/UI/DocList";
import { until } from "@/library/Utils/timing";
import { appState } from "@/platform/appState";
import { watch } from "@/store/session";
import type { Action } from "@/store/types";
import {
  ADSUBMISSION_UPLOAD_DOC,
  ADSUBMISSION_UPLOAD_DOC_FAILD,
  ADSUBMISSION_UPLOAD_DOC_SUCCESS,
  ADSUBMISSION_UPLOAD_PHOTO,
  ADSUBMISSION_UPLOAD_PHOTO_FAILD,
  ADSUBMISSION_UPLOAD_PHOTO_SUCCESS,
  type AdData,
  type AdPhoto,
} from "../types";
import { onSetCarEditFields, update } from "./saving";

const tokens = [ClientTokenType.JWT];

/** The address of a file on this device may hold "http", too. */
const isOnServer = (address = ""): boolean => /^https?:/i.test(address);

async function uploadPhoto(file: MediaFile): Promise<AdPhoto> {
  const { urls, filename } = await RestV2.request("uploadImage", { file, tokens });
  if (!isOnServer(urls.url_original) && !isOnServer(urls.url_preview)) throw new Error("not exist valid url");
  return { urls, filename };
}

interface Upload {
  files: readonly MediaFile[];
  /** Whether a file whose turn has come is still to be uploaded. */
  isWanted(file: MediaFile): boolean;
  /** Told of each file; without a photo it has failed. */
  callback(photo: AdPhoto | undefined, file: MediaFile): void;
}

/** Uploads photos one after the other, the last first. */
export const onSendImage: Action<Upload> =
  ({ files, isWanted, callback }) =>
  async (dispatch, getState) => {
    log("@func", "adsubmission.onSendImage", files.length);
    const isSameUser = watch(getState);
    for (const file of [...files].reverse()) {
      if (!isSameUser()) return;
      if (!isWanted(file)) continue;
      dispatch({ type: ADSUBMISSION_UPLOAD_PHOTO });
      try {
        const photo = await uploadPhoto(file);
        await until(appState.isInUse);
        dispatch({ type: ADSUBMISSION_UPLOAD_PHOTO_SUCCESS });
        callback(photo, file);
      } catch (error) {
        log("@func", "adsubmission.onSendImage err", error);
        dispatch({ type: ADSUBMISSION_UPLOAD_PHOTO_FAILD });
        callback(undefined, file);
      }
    }
  };

export const onLoadDoc: Action<Parameters<LoadDoc>[0]> =
  ({ files: [file], type, callback }) =>
  async (dispatch) => {
    log("@func", "adsubmission.onLoadDoc", type);
    dispatch({ type: ADSUBMISSION_UPLOAD_DOC });
    try {
      const { url } = await RestV2.request("uploadFile", { file, tokens });
      dispatch({ type: ADSUBMISSION_UPLOAD_DOC_SUCCESS });
      callback({ ...file, url }, type, "success");
    } catch (error) {
      log("@func", "adsubmission.onLoadDoc err", error);
      dispatch({ type: ADSUBMISSION_UPLOAD_DOC_FAILD });
      callback({ ...file }, type, "error");
    }
  };

type Documents = NonNullable<AdData["documents"]>;

/** The photos that the server has, as the ad keeps them. */
function readDocuments(slots: Partial<DocSlots>): Documents {
  const side = (key: DocKey) => {
    const { url, uri, isError }: DocSlot = slots[key] ?? {};
    const address = isError ? undefined : [url, uri].find(isOnServer);
    return address ? { urls: { url_original: address } } : undefined;
  };
  const sides = { driver_license: ["driveDoc"], sts: ["stsFront", "stsBack"], pts: ["ptsFront", "ptsBack"] } as const;
  const read = Object.entries(sides).flatMap(([name, [front, back]]) => {
    const both = { front: side(front), ...(back && { back: side(back) }) };
    const known = Object.entries(both).filter(([, photo]) => photo);
    return known.length > 0 ? [[name, Object.fromEntries(known)]] : [];
  });
  return Object.fromEntries(read);
}

const FIELDS = ["driver_license", "ptsFront", "ptsBack", "stsFront", "stsBack"];

interface SavedDocuments extends DocSlots {
  isPublish?: boolean;
  callback?(): void;
}

export const onSaveDoc: Action<SavedDocuments> =
  ({ isPublish, callback, ...slots }, func) =>
  async (dispatch) => {
    log("@func", "adsubmission.onSaveDoc", isPublish);
    void dispatch(update({ data: { documents: readDocuments(slots) }, isPublish, callback }, func));
    void dispatch(onSetCarEditFields({ keyList: FIELDS }, func));
  };

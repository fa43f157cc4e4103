import { RestV2 } from "@/api";
import { sends } from "@/feature";
import { PlaceApp } from "@/library/constants/places";
import { File } from "@/library/File";
import { priceOfCar } from "@/library/Utils/cars";
import { functionFast, safeCall } from "@/library/Utils/timing";
import type { GalleryRequest } from "@/modules/gallery/types";
import type { ViewedVideo } from "@/modules/videoviewer/types";
import { Config } from "@/services/Config";
import { Deeplink } from "@/services/Deeplink";
import { Navigation } from "@/services/Navigation";
import { watch } from "@/store/session";
import type { Action } from "@/store/types";
import {
  CHAT_ANALITICS_CALL_PHONE,
  CHAT_OPEN_FILE_VIEW,
  CHAT_OPEN_GALLERY,
  CHAT_OPEN_INFO_CAR,
  CHAT_OPEN_PDF,
  CHAT_OPEN_VIDEO,
  CHAT_UPDATE_INFO_CAR_IN_MSG,
  type ChatFile,
  type LinkEntry,
} from "../types";
import { onClose } from "./closing";

const LINK_PAUSE_MS = 2000;

/** Opens the first link that can be opened, once however often it is pressed. */
export const onOpenDeepLink: Action<{ uri: LinkEntry[] }> =
  ({ uri }) =>
  async () => {
    const links = uri.map(({ url = "" }) => url.trim());
    const open = () => void Deeplink.onLinking(links, { from: PlaceApp.chat, isFromOutside: true });
    await functionFast("chat.onOpenDeepLink", open, LINK_PAUSE_MS);
  };

export const onCallSupport: Action = () => async (dispatch, getState) => {
  void Deeplink.onLinking(`tel:${Config.config.constants.phoneSupport}`);
  dispatch({ type: CHAT_ANALITICS_CALL_PHONE, payload: { isAuth: getState().options.isAuth } });
};

export const onOpenGallery = sends(CHAT_OPEN_GALLERY, (request: GalleryRequest) => request);
export const onOpenVideoViewer = sends(CHAT_OPEN_VIDEO, (video: ViewedVideo) => video);

export const onOpenPdf: Action<{ uri: string; name?: string }> =
  ({ uri, name }) =>
  async (dispatch) => {
    const payload = { title: name, source: { uri: uri.trim() } };
    safeCall("openPdfFile", () => dispatch({ type: CHAT_OPEN_PDF, payload }));
  };

interface ShownFile {
  uri: string;
  properties: ChatFile["properties"];
  size?: string;
  fileType?: string;
}

/** Opens a file in the app that knows its kind; without one, in a viewer of our own. */
export const onOpenFileViewer: Action<ShownFile> =
  ({ uri, properties, size, fileType }) =>
  async (dispatch, getState) => {
    const isWanted = watch(getState, { screen: true });
    if (await Deeplink.fnProcessingUrl(uri, { isFromOutside: true })) return;
    const { name: fileName } = properties;
    const openHere = (pathLocalFile?: string, sizeInfo?: { bytesWritten: number }) => {
      const file = { uri, fileName, size: Number(size) || undefined, fileType, pathLocalFile, sizeInfo };
      dispatch({ type: CHAT_OPEN_FILE_VIEW, payload: file });
    };
    safeCall("openDocFile", () => void File.openDocFile(uri, fileName, undefined, openHere, isWanted));
  };

const FROM_MESSAGE = { label: "from_chat_message" };

/** Opens the card of the car that the chat is about, or goes back to it. */
export const onOpenInfoCarInChat: Action<{ analiticsInfo?: { label?: string } }> =
  ({ analiticsInfo = FROM_MESSAGE }, func) =>
  async (dispatch, getState) => {
    const { chat, searcher } = getState();
    const { car } = chat.chats[chat.targetIdChat ?? ""] ?? {};
    // A card that was opened from a message takes the place of the one below the chat.
    const isBelow = Navigation.getScreenBehind() === "infocar" && searcher.openCarId === car?.uuid;
    if (isBelow) await dispatch(onClose({}, func));
    else if (car?.uuid) dispatch({ type: CHAT_OPEN_INFO_CAR, payload: { uuid: car.uuid, car, analiticsInfo } });
  };

/** A link that leads to no car, as one to a list of cars, opens as any other. */
export const openInfoCarInMsg: Action<{ uuid: string; link: string }> =
  ({ uuid, link }, func) =>
  async (dispatch, getState) => {
    const car = getState().chat.infoCar[uuid];
    if (car) dispatch({ type: CHAT_OPEN_INFO_CAR, payload: { uuid, car, analiticsInfo: FROM_MESSAGE } });
    else await dispatch(onOpenDeepLink({ uri: [{ url: link }] }, func));
  };

/** Loads the car that a message links to, once. */
export const onLoadInfoCarInMsg: Action<{ uuid: string }> =
  ({ uuid }) =>
  async (dispatch, getState) => {
    if (getState().chat.infoCar[uuid]) return;
    dispatch({ type: CHAT_UPDATE_INFO_CAR_IN_MSG, payload: { id: uuid, infoCar: {} } });
    try {
      const { car } = await RestV2.request("getCar", { uuid });
      const { brand, model, year, images, folder, id } = car;
      const infoCar = { price: priceOfCar(car), brand, model, year, images, folder, id, uuid: car.uuid };
      dispatch({ type: CHAT_UPDATE_INFO_CAR_IN_MSG, payload: { id: uuid, infoCar } });
    } catch {
      dispatch({ type: CHAT_UPDATE_INFO_CAR_IN_MSG, payload: { id: uuid } });
    }
  };

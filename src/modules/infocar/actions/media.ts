import { ANALYTICS_EVENT_TYPE, type EventName } from "@/library/constants/analytics";
import { PlaceApp } from "@/library/constants/places";
import { File } from "@/library/File";
import { log } from "@/library/log";
import { safeCall } from "@/library/Utils/timing";
import { GalleryMediaType, type GalleryPhoto, type GalleryRequest } from "@/modules/gallery/types";
import { Analytics } from "@/services/Analytics";
import { AutoCardMediaType } from "@/store/selectors/cars/gallery";
import { type AutoInfo, slAutoInfo } from "@/store/selectors/cars/openCar";
import { watch } from "@/store/session";
import type { Action } from "@/store/types";
import { carOfPress } from "../shown";
import { ClickstreamInfoParam, INFOCAR_OPEN_FILE_VIEWER, INFOCAR_OPEN_GALLERY, INFOCAR_OPEN_PDF } from "../types";
import { onSendClickStream } from "./handOver";

const EVENT = ANALYTICS_EVENT_TYPE;

export const onOpenVideo: Action<{ videoId?: string; place: string }> =
  ({ videoId, place }, func) =>
  async (dispatch) => {
    log("@func", "infocar.onOpenVideo", place);
    if (!videoId) return;
    Analytics.customEvent(EVENT.VIDEO_VIEW, { place });
    const onVideoEnd = () => Analytics.customEvent(EVENT.VIDEO_VIEW_STOP_POSITION, { type: 100 });
    await dispatch(func.youtubeVideo.onOpen({ videoId, onVideoEnd }, func));
  };

function toPhoto(
  { id, type, source, sourceOriginal, videoId }: AutoInfo["photoList"][number],
  openVideo: (videoId?: string) => void,
): GalleryPhoto {
  const photo = { id, source: sourceOriginal.uri ? sourceOriginal : source, preview: source };
  if (type === AutoCardMediaType.Image) return { ...photo, type: GalleryMediaType.Image };
  const onPress = () => openVideo(videoId);
  return { ...photo, type: GalleryMediaType.Video, onPress, enableTransform: false, enableScale: false };
}

/** Shows the card's photos and videos over the whole screen. */
export const onOpenGallery: Action<Omit<GalleryRequest, "galleryPhoto">> =
  ({ initPosition, renderHeader, renderFooter }, func) =>
  async (dispatch, getState) => {
    log("@func", "infocar.onOpenGallery", initPosition);
    if (!carOfPress(getState())) return;
    const openVideo = (videoId?: string) => void dispatch(onOpenVideo({ videoId, place: PlaceApp.gallery }, func));
    const galleryPhoto = slAutoInfo(getState()).photoList.map((item) => toPhoto(item, openVideo));
    dispatch({ type: INFOCAR_OPEN_GALLERY, payload: { initPosition, galleryPhoto, renderFooter, renderHeader } });
  };

export const onOpenInspectionExample: Action<{ uri?: string; title?: string }> =
  ({ uri, title = "" }) =>
  async (dispatch) => {
    if (uri) dispatch({ type: INFOCAR_OPEN_PDF, payload: { title, source: { uri } } });
  };

/** Opens a document of the car in an app of the user's choice; without one, the app shows it itself. */
const opensDocument =
  (fileName: string, event: EventName, info: string): Action<{ uri: string }> =>
  ({ uri }, func) =>
  async (dispatch, getState) => {
    log("@func", "infocar.openDocument", fileName);
    safeCall("openDocFile", () => {
      const openHere = (pathLocalFile?: string, sizeInfo?: { bytesWritten: number }) => {
        const payload = { uri, fileName, fileType: "application/pdf", pathLocalFile, sizeInfo };
        dispatch({ type: INFOCAR_OPEN_FILE_VIEWER, payload });
      };
      void File.openDocFile(uri, fileName, undefined, openHere, watch(getState, { car: true, screen: true }));
      Analytics.customEvent(event);
      const params = [{ name: "place", value: PlaceApp.infocar }];
      void dispatch(onSendClickStream({ event: info, params }, func));
    });
  };

export const onOpenVinReport = opensDocument("vin_report.pdf", EVENT.GET_REPORT_VIN, ClickstreamInfoParam.GetReportVin);
export const onOpenDiagnosticCard = opensDocument(
  "diagnostic_card.pdf",
  EVENT.GET_REPORT_INSPECT,
  ClickstreamInfoParam.GetReportInspect,
);

import {
  close,
  type Effect,
  type Feature,
  fullScreen,
  galleryLook,
  laterCode,
  light,
  modal,
  on,
  overlay,
  push,
} from "@/feature";
import { ADSUBMISSION_OPEN_GALLERY } from "@/modules/adsubmission/types";
import { CHAT_OPEN_GALLERY } from "@/modules/chat/types";
import { INFOCAR_OPEN_GALLERY } from "@/modules/infocar/types";
import { REPORT_OPEN_GALLERY } from "@/modules/report/types";
import { Platform } from "@/services/Platform";
import { GALLERY_CLOSE, type GalleryRequest } from "./types";

const options = () => ({ ...fullScreen, ...light, ...galleryLook() });
const properties = ({ initPosition, galleryPhoto, renderFooter, renderHeader }: GalleryRequest) => ({
  initPosition,
  galleryPhoto,
  renderFooter,
  renderHeader,
});

/** The photos of the wizard lie in an overlay on iOS, in a modal on Android. */
const openOverWizard: Effect<typeof ADSUBMISSION_OPEN_GALLERY> = (payload, type) => {
  const open = Platform.PlatformType.isIos
    ? overlay("gallery", { options: { layout: galleryLook().layout }, properties })
    : modal("gallery", { options, properties });
  open(payload, type);
};

const { group, screen } = laterCode(() => import("./code"));

/** Photos as large as they come. */
export const gallery = {
  actions: { gallery: group("galleryActions") },
  screens: { gallery: screen("GalleryScreen", { isClear: true }) },
  personal: ["gallery"],
  nav: {
    ...on([REPORT_OPEN_GALLERY, CHAT_OPEN_GALLERY, INFOCAR_OPEN_GALLERY], push("gallery", { options, properties })),
    [ADSUBMISSION_OPEN_GALLERY]: openOverWizard,
    [GALLERY_CLOSE]: close("gallery"),
  },
} satisfies Feature;

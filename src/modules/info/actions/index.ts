import { sends } from "@/feature";
import { INFO_CLOSE, INFO_CLOSE_ONBOARDING, INFO_CLOSE_OVERLAY, INFO_OPEN_ONBOARDING, InfoMode } from "../types";
import { feedback, onCloseError, onOpenError, onRepeat, onUpdate } from "./failures";
import {
  onCloseAdComplete,
  onCloseAdDoc,
  onDeleteDoc,
  onLoadDoc,
  onOpenGallery,
  onOpenSearchAuto,
  onSaveDoc,
} from "./newAd";
import { onOpenInfo } from "./onOpenInfo";

export const infoActions = {
  onOpenInfo,
  onOpenError,
  onUpdate,
  onRepeat,
  onCloseError,
  feedback,
  onCloseAdComplete,
  onOpenSearchAuto,
  onSaveDoc,
  onLoadDoc,
  onDeleteDoc,
  onOpenGallery,
  onCloseAdDoc,
  /** Explains a road before the user takes it; `callback` takes it. */
  startOnboarding: sends(INFO_OPEN_ONBOARDING, ({ type, callback }: { type: string; callback?(): void }) => ({
    mod: InfoMode.onboarding,
    option: {},
    params: { typeOnboarding: type, actionOnboarding: callback },
  })),
  closeOnboarding: sends(INFO_CLOSE_ONBOARDING),
  onCloseBlockSecurity: sends(INFO_CLOSE),
  onCloseSubDoc: sends(INFO_CLOSE_OVERLAY),
};

declare module "@/store/methods" {
  interface MethodRegistry {
    info: typeof infoActions;
  }
}

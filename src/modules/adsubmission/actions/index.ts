import type { Id } from "@/api";
import { type Link, notBuiltAction, sends } from "@/feature";
import type { MediaFile } from "@/library/File";
import type { DocSlots, LoadDoc } from "@/library/UI/DocList";
import type { GalleryRequest } from "@/modules/gallery/types";
import {
  ADSUBMISSION_CLOSE,
  ADSUBMISSION_CLOSE_BUYOUT_MODAL,
  ADSUBMISSION_OPEN_THIS,
  type AdData,
  type AdLastStep,
  type AdPhoto,
} from "../types";
import { onEnter } from "./onEnter";
import { onLoadInfoDraft } from "./onLoadInfoDraft";
import { onLoadOptions } from "./onLoadOptions";

/** Tells how a save has ended. */
interface Saving {
  callback?(): void;
  reject?(): void;
}

export const adsubmissionActions = {
  // The way in and out.
  onInitDeeplink: sends<typeof ADSUBMISSION_OPEN_THIS, Link>(ADSUBMISSION_OPEN_THIS),
  onWelcomeNext: notBuiltAction(),
  onWriteMeneger: notBuiltAction<{ isWrongCar?: boolean; isAvtoExist?: boolean; isLimit?: boolean }>(),
  onOpenGallery: notBuiltAction<GalleryRequest>(),
  onClose: sends(ADSUBMISSION_CLOSE),
  onCloseBuyoutModal: sends(ADSUBMISSION_CLOSE_BUYOUT_MODAL),
  // The check by number, with which a new ad begins: one of the three numbers.
  onCheckVin: notBuiltAction<{
    vin?: string;
    bodyNumber?: string;
    regNumber?: string;
    notPrefill?: boolean;
    onCreateDraftSuccess?(): void;
    onCreateDraftError?(): void;
  }>(),
  onResetVin: notBuiltAction(),
  /** Takes what the check has found, or leaves the form to the user. */
  onPreFillForm: notBuiltAction<{ type: "manually" | "auto" }>(),
  onInitFormDictionaries: notBuiltAction(),
  // Saving.
  update: notBuiltAction<
    { data: Partial<AdData>; isServer?: boolean; isPublish?: boolean; lastStep?: AdLastStep } & Saving
  >(),
  onEnter,
  /** Puts back what the server has. */
  onRebootInfoAd: notBuiltAction(),
  onSaveFormData: notBuiltAction<{ values: Record<string, unknown> }>(),
  onSelectValue: notBuiltAction<{ field: string; value: unknown; callback?(): void }>(),
  onSearchRegion: notBuiltAction<{ text?: string }>(),
  onSaveRegion: notBuiltAction<{ id: Id; title: string }>(),
  onSavePrice: notBuiltAction<{ price: number | string }>(),
  onSavePhoto: notBuiltAction<{ photos: readonly AdPhoto[] }>(),
  onSendImage: notBuiltAction<{
    files: readonly MediaFile[];
    callback(photo: AdPhoto | undefined, file: MediaFile): void;
  }>(),
  /** Answers what the server finds wrong. */
  onValidateDescription: notBuiltAction<{ description: string }>(),
  onSaveDescription: notBuiltAction<{ description: string }>(),
  onSaveMessage: notBuiltAction<{ message: string }>(),
  onSaveOption: notBuiltAction<{ selection: Record<string, boolean> }>(),
  onLoadDoc: notBuiltAction<Parameters<LoadDoc>[0]>(),
  onSaveDoc: notBuiltAction<DocSlots & { isServer?: boolean; isPublish?: boolean; callback?(): void }>(),
  onSaveAd: notBuiltAction(),
  finish: notBuiltAction(),
  // Catalogues.
  loadBrandsCatalog: notBuiltAction<{ name?: string }>(),
  loadModelsCatalog: notBuiltAction<{ brandId: Id; callback?(): void }>(),
  loadGenerationsCatalog: notBuiltAction<{ modelId: Id; callback?(): void }>(),
  onGetDictionaries: notBuiltAction<{ resolve?(): void; reject?(): void }>(),
  onLoadOptions,
  onLoadInfoDraft,
};

declare module "@/store/methods" {
  interface MethodRegistry {
    adsubmission: typeof adsubmissionActions;
  }
}

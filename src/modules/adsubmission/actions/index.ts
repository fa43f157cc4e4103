import { type Link, notBuiltAction, sends } from "@/feature";
import type { DocSlots, LoadDoc } from "@/library/UI/DocList";
import type { GalleryRequest } from "@/modules/gallery/types";
import { ADSUBMISSION_OPEN_THIS } from "../types";
import { onLoadInfoDraft } from "./onLoadInfoDraft";
import { onLoadOptions } from "./onLoadOptions";

export const adsubmissionActions = {
  loadBrandsCatalog: notBuiltAction<{ name?: string }>(),
  onLoadOptions,
  onLoadInfoDraft,
  onSearchRegion: notBuiltAction<{ text?: string }>(),
  onLoadDoc: notBuiltAction<Parameters<LoadDoc>[0]>(),
  onSaveDoc: notBuiltAction<DocSlots & { isServer?: boolean; isPublish?: boolean; callback?(): void }>(),
  onOpenGallery: notBuiltAction<GalleryRequest>(),
  finish: notBuiltAction(),
  onInitDeeplink: sends<typeof ADSUBMISSION_OPEN_THIS, Link>(ADSUBMISSION_OPEN_THIS),
};

declare module "@/store/methods" {
  interface MethodRegistry {
    adsubmission: typeof adsubmissionActions;
  }
}

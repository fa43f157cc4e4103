import {
  loadBrandsCatalog,
  loadGenerationsCatalog,
  loadModelsCatalog,
  onGetDictionaries,
  onLoadOptions,
  onSearchRegion,
} from "./catalogues";
import { onCheckVin, onResetVin, onResumeDraft } from "./checkNumber";
import { onClose, onCloseBuyoutModal, onInitDeeplink, onWelcomeNext, onWriteMeneger } from "./entry";
import { onDeleteDoc, onLoadDoc, onSaveDoc, onSendImage } from "./files";
import { onInitFormDictionaries, onPreFillForm, onSaveCondition, onSaveFormData, onSelectValue } from "./form";
import { onLoadInfoDraft, onOpen, onRefresh, onReturn } from "./loading";
import { onValidateDescription } from "./onValidateDescription";
import {
  onSaveDescription,
  onSaveMessage,
  onSaveOption,
  onSavePhoto,
  onSavePrice,
  onSaveRegion,
  onTickOptions,
} from "./parts";
import { finish, onOpenGallery, onSaveAd } from "./publishing";
import { onEnter, onLeave, onSendUnsent, onSetCarEditFields, update } from "./saving";

export const adsubmissionActions = {
  // The way in and out.
  onInitDeeplink,
  onOpen,
  onRefresh,
  onReturn,
  onLeave,
  onWelcomeNext,
  onWriteMeneger,
  onOpenGallery,
  onClose,
  onCloseBuyoutModal,
  // The check by number, with which a new ad begins.
  onCheckVin,
  onResetVin,
  onResumeDraft,
  onPreFillForm,
  onInitFormDictionaries,
  // Saving.
  update,
  onSendUnsent,
  onSetCarEditFields,
  onEnter,
  onSelectValue,
  onSaveFormData,
  onSaveCondition,
  onTickOptions,
  onSaveOption,
  onSaveRegion,
  onSavePrice,
  onSavePhoto,
  onSendImage,
  onValidateDescription,
  onSaveDescription,
  onSaveMessage,
  onLoadDoc,
  onDeleteDoc,
  onSaveDoc,
  onSaveAd,
  finish,
  // Catalogues.
  onSearchRegion,
  loadBrandsCatalog,
  loadModelsCatalog,
  loadGenerationsCatalog,
  onGetDictionaries,
  onLoadOptions,
  onLoadInfoDraft,
};

declare module "@/store/methods" {
  interface MethodRegistry {
    adsubmission: typeof adsubmissionActions;
  }
}

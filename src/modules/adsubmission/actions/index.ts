import * as catalogues from "./catalogues";
import * as checkNumber from "./checkNumber";
import * as entry from "./entry";
import * as files from "./files";
import * as form from "./form";
import { onLoadInfoDraft, onOpen, onRefresh, onReturn } from "./loading";
import { onValidateDescription } from "./onValidateDescription";
import * as parts from "./parts";
import * as publishing from "./publishing";
import { onEnter, onLeave, onSendUnsent, onSetCarEditFields, update } from "./saving";

export const adsubmissionActions = {
  // Each of these files has a part of the group, and nothing else.
  ...entry,
  ...checkNumber,
  ...form,
  ...parts,
  ...files,
  ...publishing,
  ...catalogues,
  onOpen,
  onRefresh,
  onReturn,
  onLeave,
  onLoadInfoDraft,
  onValidateDescription,
  update,
  onEnter,
  onSendUnsent,
  onSetCarEditFields,
};

declare module "@/store/methods" {
  interface MethodRegistry {
    adsubmission: typeof adsubmissionActions;
  }
}

import { type ReactNode, useEffect, useEffectEvent, useRef } from "react";
import { File, type MediaFile } from "@/library/File";
import { I } from "@/library/I";
import { log } from "@/library/log";
import { safeCall } from "@/library/Utils/timing";
import { dialogs } from "@/platform/dialogs";
import { Analytics } from "@/services/Analytics";
import { Platform } from "@/services/Platform";
import { useTimer } from "../useTimer";
import { FileSelector, type FileSelectorHandle } from "./FileSelector";

type Source = "camera" | "gallery";

/** Lets the sheet close before the system's picker opens. */
const PICK_MS = 200;

interface PhotoPickerOptions<Field> {
  /** Names the caller in reports of failures. */
  place: string;
  /** How many photos the gallery may give. */
  limit?: number;
  /** What analytics learns beside the source. */
  labelOf?(source: Source, field: Field): string | undefined;
  onPick(files: MediaFile[], field: Field): void;
  /** Who takes a photo that the camera made for the same subject while the system had ended the app. */
  lost?: { subject: string; onFound(files: MediaFile[]): void };
}

/**
 * Asks for photos of a field, from the camera or the gallery. `sheet` has to be drawn by the caller: where the system
 * has no sheet for the question, it is ours.
 */
export function usePhotoPicker<Field>(options: PhotoPickerOptions<Field>): {
  ask(field: Field): void;
  sheet: ReactNode;
} {
  const { place, limit = 1, labelOf, onPick, lost } = options;
  const selector = useRef<FileSelectorHandle<Field>>(null);
  const picker = useTimer();
  const isGone = useRef(false);
  const findLost = useEffectEvent(async () => {
    const photo = lost && (await File.findLostPhoto(lost.subject));
    if (photo && !isGone.current) lost.onFound([photo]);
  });
  useEffect(() => {
    isGone.current = false;
    findLost().catch((error) => log("@file", "no lost photo", String(error)));
    return () => {
      isGone.current = true;
    };
  }, []);

  const pick = (source: Source, field: Field) => {
    Analytics.customEvent("image_picker_select_type", { type: source, label: labelOf?.(source, field) });
    picker.start(async () => {
      try {
        const isCamera = source === "camera";
        const files = isCamera
          ? [await File.pickCamera({ mediaType: "photo", subject: lost?.subject })]
          : await File.pickImages(limit, "photo");
        if (!isGone.current) onPick(files, field);
      } catch (error) {
        const from = `${place}/${source === "camera" ? "handleCamera" : "handleOpenGallery"}`;
        Analytics.customEvent("file_error", { from, err: String(error) });
        File.showErrorAlert(error);
      }
    }, PICK_MS);
  };

  const { isAndroid } = Platform.PlatformType;
  const open = (field: Field) => {
    if (isAndroid) {
      selector.current?.handleOpen(field);
      return;
    }
    const choices = ["Отмена", "Сделать фото", "Галерея"].map(I.text);
    dialogs.actionSheet({ options: choices, cancelButtonIndex: 0 }, (index) => {
      if (index > 0) pick(index === 1 ? "camera" : "gallery", field);
    });
  };
  const choose = (source: Source) => (field: Field) => {
    selector.current?.handleClose();
    pick(source, field);
  };
  return {
    ask: (field) => safeCall("openFile", () => open(field), 1000),
    sheet: isAndroid ? <FileSelector ref={selector} onPhoto={choose("camera")} onGallery={choose("gallery")} /> : null,
  };
}

import { useEffect, useRef } from "react";
import { connections } from "@/library/connections";
import { File, type MediaFile } from "@/library/File";
import { useTimer } from "../useTimer";
import type { DocKey } from "./types";

/** The sheet that asked has time to go before the system's picker comes. */
const PICK_MS = 200;

const SOURCES = {
  camera: { place: "docList/handleCamera", pick: () => File.pickCamera({ mediaType: "photo" }) },
  gallery: { place: "docList/handleOpenGallery", pick: async () => (await File.pickImages(1, "photo"))[0] },
};

export function useFilePicker(onPick: (key: DocKey, file: MediaFile) => void) {
  const picker = useTimer();
  const isGone = useRef(false);
  useEffect(() => {
    isGone.current = false;
    return () => {
      isGone.current = true;
    };
  }, []);

  return (type: keyof typeof SOURCES, key: DocKey) => {
    const { place, pick } = SOURCES[type];
    connections.customEvent?.("image_picker_select_type", { type, label: key });
    picker.start(async () => {
      try {
        const file = await pick();
        if (!isGone.current) onPick(key, file);
      } catch (error) {
        connections.customEvent?.("file_error", { from: place, err: String(error) });
        File.showErrorAlert(error);
      }
    }, PICK_MS);
  };
}

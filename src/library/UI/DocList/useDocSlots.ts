import { useState } from "react";
import type { MediaFile } from "@/library/File";
import type { DocKey, DocSlot, DocSlots, LoadDoc } from "./types";

const EMPTY: DocSlots = { driveDoc: null, stsFront: null, stsBack: null, ptsFront: null, ptsBack: null };

/** A browser's address of a local file has "http" inside. */
const isOnServer = ({ url, uri }: DocSlot): boolean => [url, uri].some((address) => /^https?:/i.test(address ?? ""));

/** The photos of the panel; each uploads by itself. */
export function useDocSlots(initDoc: Partial<DocSlots> | null | undefined, onLoadDoc: LoadDoc) {
  const [slots, setSlots] = useState<DocSlots>({ ...EMPTY, ...initDoc });
  const photos = Object.values(slots).filter((slot) => slot !== null && slot !== undefined);
  return {
    slots,
    isEmpty: photos.length === 0,
    isLoading: photos.some(({ isLoad }) => !isLoad),
    add(type: DocKey, file: MediaFile) {
      setSlots((now) => ({ ...now, [type]: file }));
      onLoadDoc({
        files: [file],
        type,
        callback(result, key, status) {
          const isError = status === "error" || !isOnServer(result);
          // Whoever deleted or replaced the photo while it uploaded doesn't want it back.
          setSlots((now) => (now[key] === file ? { ...now, [key]: { ...result, isLoad: true, isError } } : now));
        },
      });
    },
    remove: (type: DocKey) => setSlots((now) => ({ ...now, [type]: null })),
  };
}

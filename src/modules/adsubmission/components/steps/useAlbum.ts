import { useRef, useState } from "react";
import { useSelector } from "react-redux";
import type { MediaFile } from "@/library/File";
import { useActions } from "@/store/useActions";
import { slAdPhotoList } from "../../selectors";
import type { AdPhoto } from "../../types";
import { useEntered } from "../../useEntered";

/** A photo of the ad, or one that is still to become that. */
export interface Shot {
  id: number;
  /** On this device. */
  file?: MediaFile;
  /** On the server. */
  photo?: AdPhoto;
  hasFailed?: boolean;
}

export const isUploading = ({ photo, hasFailed }: Shot): boolean => !photo && !hasFailed;

/** The photos in the order that the seller gives them. Each uploads as soon as it is picked. */
export function useAlbum() {
  const { adsubmission } = useActions();
  const { value: known, change: enter, forget } = useEntered("photos", useSelector(slAdPhotoList));
  const [shots, setShots] = useState<readonly Shot[]>(() => known.map((photo, id) => ({ id, photo })));
  // Uploads end when they like, also after the step was left.
  const album = useRef(shots);
  const nextId = useRef(shots.length);

  const change = (next: readonly Shot[]) => {
    album.current = next;
    setShots(next);
    enter(next.flatMap(({ photo }) => photo ?? []));
  };
  const replace = (file: MediaFile, result: Pick<Shot, "photo" | "hasFailed">) => {
    // It may have been deleted meanwhile.
    if (!album.current.some((shot) => shot.file === file)) return;
    change(album.current.map((shot) => (shot.file === file ? { id: shot.id, file, ...result } : shot)));
  };
  const upload = (files: readonly MediaFile[]) =>
    void adsubmission.onSendImage({
      files,
      callback: (photo, file) => replace(file, photo ? { photo } : { hasFailed: true }),
    });

  return {
    shots,
    forget,
    add(files: readonly MediaFile[]) {
      const added = files.map((file) => {
        nextId.current += 1;
        return { id: nextId.current, file };
      });
      change([...album.current, ...added]);
      upload(files);
    },
    retry(file: MediaFile) {
      replace(file, {});
      upload([file]);
    },
    remove: (id: number) => change(album.current.filter((shot) => shot.id !== id)),
    /** The first photo is the one that buyers see in their lists. */
    putFirst: (id: number) =>
      change([...album.current.filter((shot) => shot.id === id), ...album.current.filter((shot) => shot.id !== id)]),
  };
}

import { useState, useSyncExternalStore } from "react";
import { useSelector } from "react-redux";
import type { MediaFile } from "@/library/File";
import { createListeners } from "@/platform/listeners";
import { slTargetAd } from "@/store/selectors/ad";
import { useActions } from "@/store/useActions";
import { slAdPhotoList, slIsEditMod } from "../../selectors";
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

/** The photos in the order that the seller gives them. */
class Album {
  private readonly listeners = createListeners<void>();
  private nextId: number;

  constructor(
    private shots: readonly Shot[],
    private readonly onChange: (album: Album) => void,
  ) {
    this.nextId = shots.length;
  }

  readonly subscribe = this.listeners.add;
  readonly get = () => this.shots;

  change(shots: readonly Shot[]): void {
    this.shots = shots;
    this.onChange(this);
    this.listeners.emit();
  }
  add(files: readonly MediaFile[]): void {
    const added = files.map((file) => {
      this.nextId += 1;
      return { id: this.nextId, file };
    });
    this.change([...this.shots, ...added]);
  }
  replace(file: MediaFile, result: Pick<Shot, "photo" | "hasFailed">): void {
    // It may have been deleted meanwhile.
    if (!this.shots.some((shot) => shot.file === file)) return;
    this.change(this.shots.map((shot) => (shot.file === file ? { id: shot.id, file, ...result } : shot)));
  }
}

/** By the id of a new ad: uploads end when they like, and whoever comes back to the step meanwhile finds them there. */
const uploading = new Map<number | undefined, Album>();

/** The photos of the ad. Each uploads as soon as it is picked. */
export function useAlbum() {
  const { adsubmission } = useActions();
  const { value: known, change: enter, forget } = useEntered("photos", useSelector(slAdPhotoList));
  const { car_id: carId } = useSelector(slTargetAd);
  const isEdit = useSelector(slIsEditMod);
  const [album] = useState(() => {
    const begun = isEdit ? undefined : uploading.get(carId);
    if (begun) return begun;
    const photos = known.map((photo, id) => ({ id, photo }));
    return new Album(photos, (changed) => {
      const shots = changed.get();
      enter(shots.flatMap(({ photo }) => photo ?? []));
      if (isEdit) return;
      if (shots.some(isUploading)) uploading.set(carId, changed);
      else uploading.delete(carId);
    });
  });
  const shots = useSyncExternalStore(album.subscribe, album.get, album.get);
  const upload = (files: readonly MediaFile[]) =>
    void adsubmission.onSendImage({
      files,
      callback: (photo, file) => album.replace(file, photo ? { photo } : { hasFailed: true }),
    });

  return {
    shots,
    forget,
    add(files: readonly MediaFile[]) {
      album.add(files);
      upload(files);
    },
    retry(file: MediaFile) {
      album.replace(file, {});
      upload([file]);
    },
    remove: (id: number) => album.change(album.get().filter((shot) => shot.id !== id)),
    /** The first photo is the one that buyers see in their lists. */
    putFirst(id: number) {
      const all = album.get();
      album.change([...all.filter((shot) => shot.id === id), ...all.filter((shot) => shot.id !== id)]);
    },
  };
}

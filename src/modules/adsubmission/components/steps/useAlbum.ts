import { useEffect, useEffectEvent, useSyncExternalStore } from "react";
import { useSelector } from "react-redux";
import type { Id } from "@/api";
import { File, type MediaFile } from "@/library/File";
import { createListeners } from "@/platform/listeners";
import { perUser } from "@/store/memory";
import { layOver, slTargetAd } from "@/store/selectors/ad";
import type { RootState } from "@/store/types";
import { useActions } from "@/store/useActions";
import { useAppStore } from "@/store/useAppStore";
import { findAd } from "../../actions/loading";
import { isSameAd } from "../../entries";
import { refuse } from "../../refuse";
import { slEntered } from "../../selectors";
import type { AdPhoto } from "../../types";

/** A photo of the ad, or one that is still to become that. */
export interface Shot {
  id: string;
  /** On this device. */
  file?: MediaFile;
  /** On the server. */
  photo?: AdPhoto;
  hasFailed?: boolean;
}

export const isUploading = ({ photo, hasFailed }: Shot): boolean => !photo && !hasFailed;
const photosOf = (shots: readonly Shot[]): AdPhoto[] => shots.flatMap(({ photo }) => photo ?? []);

/** By the id of the ad: uploads end when they like, and whoever comes back to the step meanwhile finds them there. */
const albums = perUser(() => new Map<Id, readonly Shot[]>());
const changes = createListeners<void>();

/** The photos of the ad in the order that the seller gives them. Each uploads as soon as it is picked. */
export function useAlbum() {
  const { adsubmission } = useActions();
  const store = useAppStore();
  const { car_id: carId = "" } = useSelector(slTargetAd);
  const { images = [] } = useSelector(slEntered);
  const unsent = useSelector(({ ad }: RootState) => ad.unsent[carId]?.images?.files);
  /** Nothing once the ad has others: its owner may have gone on elsewhere, or deleted it. */
  const read = () => {
    const album = albums().get(carId);
    const state = store.getState();
    const { car_id, data } = layOver(findAd(state, carId), state.ad.unsent[carId]);
    if (!album || !car_id) return undefined;
    return isSameAd({ data: { images: photosOf(album) } }, { data: { images: data?.images ?? [] } })
      ? album
      : undefined;
  };
  const album = useSyncExternalStore(changes.add, read, read);
  const shots = album ?? images.map((photo, place): Shot => ({ id: String(place), photo }));

  const put = (next: readonly Shot[]) => {
    albums().set(carId, next);
    const files = next.flatMap(({ photo, file }) => (photo || !file ? [] : file));
    void adsubmission.onEnter({ carId: Number(carId), data: { images: photosOf(next) }, files });
    changes.emit();
  };
  /** Uploads may have ended since this was drawn, while the seller looked through his gallery. */
  const change = (edit: (shots: readonly Shot[]) => readonly Shot[]) => put(edit(read() ?? shots));
  /** It may have been deleted meanwhile. */
  const has = (file: MediaFile) => (read() ?? []).some((shot) => shot.file === file);
  const replace = (file: MediaFile, result: Pick<Shot, "photo" | "hasFailed">) => {
    if (!has(file)) return;
    change((known) => known.map((shot) => (shot.file === file ? { id: shot.id, file, ...result } : shot)));
  };
  const upload = (files: readonly MediaFile[]) =>
    void adsubmission.onSendImage({
      files,
      isWanted: has,
      callback: (photo, file) => replace(file, photo ? { photo } : { hasFailed: true }),
    });

  const add = (files: readonly MediaFile[]) => {
    change((known) => [
      ...known,
      ...files.map((file, place) => ({ id: `${Date.now()} ${known.length + place}`, file })),
    ]);
    upload(files);
  };
  /** The app was closed, or its user has turned to this window, while they were on their way. */
  const goOn = useEffectEvent((files: readonly MediaFile[]) => {
    const known = read() ?? [];
    const missing = files.filter(({ uri }) => !known.some(({ file }) => file?.uri === uri));
    if (missing.length > 0) add(missing);
  });
  useEffect(() => goOn(unsent ?? []), [unsent]);

  return {
    shots,
    add,
    async retry(file: MediaFile) {
      replace(file, {});
      if (await File.isThere(file.uri)) return upload([file]);
      replace(file, { hasFailed: true });
      refuse("Файл больше недоступен, выберите его ещё раз");
    },
    remove: (id: string) => change((known) => known.filter((shot) => shot.id !== id)),
    /** The first photo is the one that buyers see in their lists. */
    putFirst: (id: string) =>
      change((known) => [...known.filter((shot) => shot.id === id), ...known.filter((shot) => shot.id !== id)]),
  };
}

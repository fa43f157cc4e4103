import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { File, type MediaFile } from "@/library/File";
import { log } from "@/library/log";
import { Analytics } from "@/services/Analytics";
import type { ChatFile } from "../../types";

/** Files that go out as one message, by their place in what was picked or by where they came from. */
type Batch = Record<string, ChatFile>;

const LIMIT = 10;

const batch = (files: [key: string, file: MediaFile][]): Batch =>
  Object.fromEntries(files.map(([key, file]) => [key, { ...file, id: key }]));

/** Each video is a message of its own and goes first; the photos are one. */
async function fromGallery(): Promise<Batch[]> {
  const picked = await File.pickImages(LIMIT);
  const isVideo = ({ fileType }: MediaFile) => fileType.includes("video");
  const videos = picked.filter(isVideo).map((file) => batch([["video", file]]));
  const photos = picked.flatMap((file, place): [string, MediaFile][] => (isVideo(file) ? [] : [[String(place), file]]));
  return photos.length > 0 ? [...videos, batch(photos)] : videos;
}

const SOURCES = {
  files: { place: "chat/handleDocSelector", pick: async () => [batch([["file", await File.pickDocument()]])] },
  gallery: { place: "chat/handleImageSelector", pick: fromGallery },
  photo: { place: "chat/handleCameraSelector", pick: async () => [batch([["camera", await File.pickCamera()]])] },
  video: {
    place: "chat/handleCameraSelector",
    pick: async () => [batch([["camera", await File.pickCamera({ mediaType: "video" })]])],
  },
};
export type FileOrigin = keyof typeof SOURCES;

/** Lets the user pick files; an empty list when he doesn't, or when they can't be sent, which he is told. */
export async function pickFiles(origin: FileOrigin): Promise<Batch[]> {
  const { place, pick } = SOURCES[origin];
  try {
    return await pick();
  } catch (error) {
    Analytics.customEvent(ANALYTICS_EVENT_TYPE.FILE_LOAD_ERROR, { from: place, err: String(error) });
    log(place, String(error));
    File.showErrorAlert(error);
    return [];
  }
}

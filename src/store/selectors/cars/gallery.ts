import { DictionaryAlias } from "@/library/constants/dictionary";
import { composeFeed, type FeedStep } from "@/library/Utils/promo";
import { list, record, type Shape, text } from "@/library/Utils/shapes";
import type { StoredCar } from "@/store/slices";
import { slConstant } from "../constants";

export const AutoCardMediaType = { Image: "image", YouTubeVideo: "youtube" } as const;
export type AutoCardMediaType = (typeof AutoCardMediaType)[keyof typeof AutoCardMediaType];

/** Whose photos a car has. */
export const CarImagesType = { empty: "empty", stock: "stock", real: "real" } as const;

export interface AutoCardMediaItem {
  id: string;
  type: AutoCardMediaType;
  source?: { uri?: string; isDummy?: boolean };
  /** Of a video. */
  videoId?: string;
}

/** The first photo, the first video, then the others. */
export const defaultGallerySequence: readonly FeedStep[] = [
  { type: AutoCardMediaType.Image, modificator: "single" },
  { type: AutoCardMediaType.YouTubeVideo, modificator: "single" },
  { type: AutoCardMediaType.Image, modificator: "multiple" },
  { type: AutoCardMediaType.YouTubeVideo, modificator: "multiple" },
];

const Modificator: Shape<FeedStep["modificator"]> = (value) =>
  value === "single" || value === "multiple" ? value : undefined;
const slSequence = slConstant(
  DictionaryAlias.AutoGallerySequence,
  record({}, { sequence: list(record({ type: text, modificator: Modificator })) }),
);
/** The order of photos and videos that the server sets, if it does. */
export const slAutoGalleryMediaSequence = (state: Parameters<typeof slSequence>[0]): readonly FeedStep[] | undefined =>
  slSequence(state)?.sequence;

const BlankPictures = record(
  {},
  {
    car_without_photo: text,
    car_without_photo_dark: text,
    draft_car_without_photo: text,
    draft_car_without_photo_dark: text,
  },
);
/** What stands in for photos that don't exist. */
export const slBlankPictures = slConstant("app.blanks", BlankPictures);

const FEEDS = new Set<string>(Object.values(AutoCardMediaType));

export const orderMedia = <Item extends { type: string }>(items: readonly Item[], sequence = defaultGallerySequence) =>
  composeFeed<Item>({
    feedPattern: sequence,
    getFeedName: (type) => (FEEDS.has(type) ? type : undefined),
    feeds: {
      [AutoCardMediaType.Image]: items.filter(({ type }) => type === AutoCardMediaType.Image),
      [AutoCardMediaType.YouTubeVideo]: items.filter(({ type }) => type === AutoCardMediaType.YouTubeVideo),
    },
  });

const WITHOUT_PICTURE: AutoCardMediaItem[] = [
  { id: "0", type: AutoCardMediaType.Image },
  { id: "1", type: AutoCardMediaType.Image },
];

/** The photos and videos of a card in a list. */
export function readGallery(
  { images = [], videos = [] }: Partial<StoredCar>,
  { sequence, blank, hasVideos }: { sequence?: readonly FeedStep[]; blank?: string; hasVideos: boolean },
) {
  const photos = images
    .filter(({ urls }) => urls.url_preview)
    .map(
      ({ urls }, place): AutoCardMediaItem => ({
        id: String(place),
        source: { uri: urls.url_preview },
        type: AutoCardMediaType.Image,
      }),
    );
  const films = videos
    .filter(({ type }) => hasVideos && type === AutoCardMediaType.YouTubeVideo)
    .map(
      ({ data }, place): AutoCardMediaItem => ({
        id: `youtube-${place}`,
        source: { uri: data.urlPreview },
        videoId: data.videoId,
        type: AutoCardMediaType.YouTubeVideo,
      }),
    );
  const dummy: AutoCardMediaItem[] = blank
    ? [{ id: "dummy", source: { isDummy: true, uri: blank }, type: AutoCardMediaType.Image }]
    : WITHOUT_PICTURE;
  const media = orderMedia([...photos, ...films], sequence);
  return { photoList: media.length > 0 ? media : dummy, hasVideoInGallery: films.length > 0 };
}

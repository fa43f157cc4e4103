import { connections } from "@/library/connections";
import { ERROR_TYPE, FILE_EXTENSION_LIST, FILE_EXTENSIONS, MIME_TYPE } from "@/library/constants";
import { I } from "@/library/I";
import { log } from "@/library/log";
import { Toast } from "@/library/Toast";
import { rusToLatin } from "@/library/Utils/text";
import { media } from "@/platform/media";
import type { MediaAsset, MediaResult, MediaType } from "@/platform/types";
import { Platform } from "@/services/Platform";

const extensionOf = (name: string): string => name.split(".").pop() ?? "";

const isAccepted = (extension: string): boolean => FILE_EXTENSION_LIST.includes(extension.toLowerCase());

/** "images", "video" and so on; an empty text for a file of no kind. */
function kindOf(extension: string): string {
  const isOfKind = ([, extensions]: [string, string]) => extensions.split(" ").includes(extension.toLowerCase());
  return Object.entries(FILE_EXTENSIONS).findLast(isOfKind)?.[0] ?? "";
}

export interface MediaFile {
  b64Content?: string;
  /** The type from the picker ("image/png"), or else only the kind of file ("images"). */
  fileType: string;
  /** In its original case. */
  fileExtension: string;
  uri: string;
  properties: {
    name: string;
    /** undefined when the picker doesn't return the size of the picture. */
    isVertical?: boolean;
    fileSize: number;
    height?: number;
    width?: number;
  };
}

export type CameraOptions = Partial<Parameters<typeof media.camera>[0]>;

const LARGEST_BYTES = 50 * 1024 * 1024;
/** The user can't answer any faster: an error before this time means that the system refused to ask him. */
const REFUSAL_MS = 300;

const CAMERA_REFUSALS = [
  ERROR_TYPE.NO_PERMISSION,
  ERROR_TYPE.NO_PERMISSION2,
  ERROR_TYPE.NO_PERMISSION3,
  ERROR_TYPE.NO_PERMISSION4,
  ERROR_TYPE.NO_PERMISSION5,
];

function checkSize(size: number): void {
  if (size > LARGEST_BYTES) throw new Error(ERROR_TYPE.LIMIT_SIZE_FILE);
}

function toMediaFile(asset: MediaAsset | undefined, fallbackType: string): MediaFile {
  if (!asset?.uri) throw new Error(ERROR_TYPE.INVALID_IMAGE);
  const { uri, type, fileSize = 0, height, width, base64 } = asset;
  checkSize(fileSize);
  const name = asset.fileName || uri.split("/").pop() || "";
  const fileExtension = extensionOf(name);
  if (!isAccepted(fileExtension)) throw new Error(ERROR_TYPE.UNSUPPORTED_FORMAT);
  return {
    b64Content: base64,
    fileType: type || kindOf(fileExtension) || fallbackType,
    fileExtension,
    uri,
    properties: { name, isVertical: height && width ? height > width : undefined, fileSize, height, width },
  };
}

/** The user has refused for good: only the settings of the system can change it. */
function askForSettings(place: string, message: string): Error {
  const title = I.text(`Разрешить ${Platform.appName} доступ к ${place}?`);
  connections.onOpenSetting?.({ title, message: I.text(message) });
  return new Error(ERROR_TYPE.USER_CAN_GO_TO_SETTINGS);
}

const hasFailed = ({ errorCode, errorMessage }: MediaResult): boolean => Boolean(errorCode || errorMessage);

export async function pickCamera(options: CameraOptions = {}): Promise<MediaFile> {
  log("@file", "pickCamera", options);
  const start = Date.now();
  const answer = await media.camera({
    quality: 0.5,
    videoQuality: "medium",
    mediaType: "photo",
    includeBase64: false,
    ...options,
  });
  if (!hasFailed(answer)) {
    if (answer.didCancel) throw new Error(ERROR_TYPE.USER_CANCELED_CAMERA);
    return toMediaFile(answer.assets?.[0], options.mediaType === "video" ? MIME_TYPE.video : MIME_TYPE.images);
  }
  const { errorCode, errorMessage = "" } = answer;
  const isUnasked = errorCode === "blocked" || Date.now() - start < REFUSAL_MS;
  if (isUnasked && CAMERA_REFUSALS.some((refusal) => errorMessage.includes(refusal))) {
    throw askForSettings(
      "фотокамере",
      "Это позволит отправить необходимые фото и видео личному помощнику. Вы можете в любой момент изменить эти настройки.",
    );
  }
  throw new Error(errorCode === "camera_unavailable" ? ERROR_TYPE.CAMERA_UNAVAILABLE : errorMessage);
}

/** Android may end the app while the camera is open: the photo that was taken for the subject then. */
export async function findLostPhoto(subject: string): Promise<MediaFile | undefined> {
  const asset = await media.findLost(subject);
  return asset && toMediaFile(asset, MIME_TYPE.images);
}

export async function pickImages(limit?: number, mediaType: MediaType = "mixed"): Promise<MediaFile[]> {
  const answer = await media.gallery({
    quality: 0.5,
    videoQuality: "medium",
    mediaType,
    selectionLimit: limit ?? 1,
  });
  const { assets = [], leftOut = 0, didCancel, errorMessage = "" } = answer;
  log("@file", "pickImages", { limit, mediaType, amount: assets.length, errorMessage });
  if (!hasFailed(answer)) {
    if (didCancel) throw new Error(ERROR_TYPE.USER_CANCELED_IMAGE);
    if (assets.length === 0) throw new Error(ERROR_TYPE.FILE_DONT_FIND);
    const taken = assets.slice(0, limit || undefined);
    // Not every picker keeps to the limit.
    if (taken.length < assets.length + leftOut)
      Toast.short(`${I.text("Выбрано слишком много. Добавлены первые")} ${taken.length}`);
    return taken.map((asset) => toMediaFile(asset, mediaType));
  }
  if (errorMessage.includes(ERROR_TYPE.NO_PERMISSION)) {
    throw askForSettings(
      "галерее",
      "Это позволит отправить необходимые фотографии личному помощнику. Вы можете в любой момент изменить эти настройки.",
    );
  }
  throw new Error(errorMessage);
}

export async function pickDocument(): Promise<MediaFile> {
  const { name, uri, type, size } = await media.document(LARGEST_BYTES);
  log("@file", "pickDocument", { size, name, uri, type });
  const fileSize = size ?? 0;
  checkSize(fileSize);
  const fileExtension = [uri, name].map(extensionOf).find(isAccepted);
  if (!fileExtension) throw new Error(ERROR_TYPE.UNSUPPORTED_FORMAT);
  return {
    fileType: type || kindOf(fileExtension),
    fileExtension,
    uri,
    properties: { name: rusToLatin(name).replaceAll("-", "_"), fileSize },
  };
}

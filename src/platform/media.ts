import { getDocumentAsync } from "expo-document-picker";
import { Directory, File, Paths } from "expo-file-system";
import {
  getCameraPermissionsAsync,
  type ImagePickerAsset,
  type ImagePickerOptions,
  type ImagePickerResult,
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
  UIImagePickerControllerQualityType,
  UIImagePickerPreferredAssetRepresentationMode,
} from "expo-image-picker";
import { Platform } from "react-native";
import { withUsualEnding } from "./fileName";
import { underSystemPage } from "./phone/systemPages";
import { storage } from "./storage";
import type { Media, MediaAsset, MediaResult, MediaType } from "./types";
import { uuid4 } from "./uuid";

const MEDIA_TYPES: Record<MediaType, ImagePickerOptions["mediaTypes"]> = {
  photo: "images",
  video: "videos",
  mixed: ["images", "videos"],
};

/** The systems encode photos anew but leave them their names: of "IMG_1.HEIC" comes a JPEG. */
function encodedAnew({ uri, type }: ImagePickerAsset): boolean {
  if (type === "video") return false;
  // Android writes a JPEG whatever ending it gives the file, unless that is PNG's.
  return Platform.OS === "android" ? !/\.png$/i.test(uri) : /\.jpe?g$/i.test(uri);
}

function toAsset(asset: ImagePickerAsset): MediaAsset {
  const { uri, mimeType, fileSize, width, height } = asset;
  const name = asset.fileName ?? uri.slice(uri.lastIndexOf("/") + 1);
  const isJpeg = encodedAnew(asset);
  return {
    uri,
    type: isJpeg ? "image/jpeg" : mimeType,
    fileName: isJpeg ? `${name.replace(/\.[^.]*$/, "")}.jpg` : name,
    fileSize,
    width,
    height,
    base64: asset.base64 ?? undefined,
  };
}

const toMediaResult = (result: ImagePickerResult): MediaResult =>
  result.canceled ? { didCancel: true } : { assets: result.assets.map(toAsset) };

const REFUSAL: MediaResult = { errorCode: "permission", errorMessage: "Camera permissions not granted" };

const failure = (error: unknown): MediaResult => {
  const errorMessage = error instanceof Error ? error.message : String(error);
  // Up to Android 9 the camera also needs the right to store its photo, for which the module asks itself.
  if (errorMessage.includes("rejected permissions")) return REFUSAL;
  return { errorCode: errorMessage.includes("resolve activity") ? "camera_unavailable" : "others", errorMessage };
};

/** Stored while the camera is open: whom it serves, and since when. */
const ERRAND = "cameraErrand";
/** Where the library lets Android's camera write, in the cache. It deletes the file once the app has the photo. */
const CAMERA_FOLDER = "ImagePicker";

/** The app may read a file of another one only until it ends, and sends some after that. */
async function copyOf(uri: string, name: string): Promise<{ uri: string; size: number }> {
  const document = new File(uri);
  const copy = new File(Paths.cache, uuid4() + (/\.\w+$/.exec(name)?.[0] ?? ""));
  await document.copy(copy);
  // A cloud may send it as a stream, which the library takes for an empty file.
  if (copy.size === 0) copy.write(await document.bytes());
  if (copy.size === 0) throw new Error("An empty document");
  return { uri: copy.uri, size: copy.size };
}

export const media: Media = {
  async camera({ mediaType, quality, includeBase64, subject }) {
    try {
      const { canAskAgain } = await getCameraPermissionsAsync();
      const { granted } = await requestCameraPermissionsAsync();
      if (!granted) return canAskAgain ? REFUSAL : { ...REFUSAL, errorCode: "blocked" };
      if (subject) await storage.set(ERRAND, JSON.stringify([subject, Date.now()]));
      return toMediaResult(
        await underSystemPage(() =>
          launchCameraAsync({
            mediaTypes: MEDIA_TYPES[mediaType],
            quality,
            videoQuality: UIImagePickerControllerQualityType.Medium,
            base64: includeBase64,
          }),
        ),
      );
    } catch (error) {
      return failure(error);
    } finally {
      if (subject) void storage.remove(ERRAND);
    }
  },
  // The library keeps such a photo, too, but the toolkit never tells it of one that comes before the script runs.
  async findLost(subject) {
    const [asked, since] = JSON.parse((await storage.get(ERRAND)) ?? "[]");
    if (asked !== subject) return undefined;
    await storage.remove(ERRAND);
    const folder = new Directory(Paths.cache, CAMERA_FOLDER);
    const photo = (folder.exists ? folder.list() : []).find(
      // Without a photo the file is there and empty.
      (file) => file instanceof File && file.size > 0 && (file.modificationTime ?? 0) >= since,
    );
    return (
      photo && { uri: photo.uri, type: "image/jpeg", fileName: withUsualEnding(photo.name), fileSize: photo.size ?? 0 }
    );
  },
  async gallery({ mediaType, quality, selectionLimit }) {
    try {
      return toMediaResult(
        await underSystemPage(() =>
          launchImageLibraryAsync({
            mediaTypes: MEDIA_TYPES[mediaType],
            quality,
            videoQuality: UIImagePickerControllerQualityType.Medium,
            // iPhones would hand out HEIC and HEVC, which neither the app nor the server takes.
            preferredAssetRepresentationMode: UIImagePickerPreferredAssetRepresentationMode.Compatible,
            allowsMultipleSelection: selectionLimit !== 1,
            selectionLimit,
          }),
        ),
      );
    } catch (error) {
      return failure(error);
    }
  },
  async document(largest) {
    // Android's module copies on the thread that draws the app: it would stand still until a cloud has sent the file.
    const isAndroid = Platform.OS === "android";
    const { assets } = await underSystemPage(() => getDocumentAsync({ copyToCacheDirectory: !isAndroid }));
    if (!assets) throw new Error("User canceled document picker");
    const [{ name, uri, mimeType, size }] = assets;
    const isToCopy = isAndroid && (size ?? 0) <= largest;
    const file = isToCopy ? await copyOf(uri, name) : { uri, size: size ?? null };
    return { ...file, name: withUsualEnding(name), type: mimeType ?? "" };
  },
};

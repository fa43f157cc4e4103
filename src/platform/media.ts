import { getDocumentAsync } from "expo-document-picker";
import {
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
import type { Media, MediaAsset, MediaResult, MediaType } from "./types";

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

const failure = (error: unknown): MediaResult => {
  const errorMessage = error instanceof Error ? error.message : String(error);
  return {
    errorCode: /camera.*(unavailable|not available)/i.test(errorMessage) ? "camera_unavailable" : "others",
    errorMessage,
  };
};

export const media: Media = {
  async camera({ mediaType, quality, includeBase64 }) {
    try {
      const { granted } = await requestCameraPermissionsAsync();
      if (!granted) return { errorCode: "permission", errorMessage: "Camera permissions not granted" };
      return toMediaResult(
        await launchCameraAsync({
          mediaTypes: MEDIA_TYPES[mediaType],
          quality,
          videoQuality: UIImagePickerControllerQualityType.Medium,
          base64: includeBase64,
        }),
      );
    } catch (error) {
      return failure(error);
    }
  },
  async gallery({ mediaType, quality, selectionLimit }) {
    try {
      return toMediaResult(
        await launchImageLibraryAsync({
          mediaTypes: MEDIA_TYPES[mediaType],
          quality,
          videoQuality: UIImagePickerControllerQualityType.Medium,
          // iPhones would hand out HEIC and HEVC, which neither the app nor the server takes.
          preferredAssetRepresentationMode: UIImagePickerPreferredAssetRepresentationMode.Compatible,
          allowsMultipleSelection: selectionLimit !== 1,
          selectionLimit,
        }),
      );
    } catch (error) {
      return failure(error);
    }
  },
  async document() {
    const { assets } = await getDocumentAsync();
    if (!assets) throw new Error("User canceled document picker");
    const [{ name, uri, mimeType, size }] = assets;
    return { name: withUsualEnding(name), uri, type: mimeType ?? "", size: size ?? null };
  },
};

import { getDocumentAsync } from "expo-document-picker";
import {
  type ImagePickerAsset,
  type ImagePickerOptions,
  type ImagePickerResult,
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
  UIImagePickerControllerQualityType,
} from "expo-image-picker";
import type { Media, MediaAsset, MediaResult, MediaType } from "./types";

const MEDIA_TYPES: Record<MediaType, ImagePickerOptions["mediaTypes"]> = {
  photo: "images",
  video: "videos",
  mixed: ["images", "videos"],
};

const toAsset = (asset: ImagePickerAsset): MediaAsset => ({
  uri: asset.uri,
  type: asset.mimeType,
  fileName: asset.fileName ?? undefined,
  fileSize: asset.fileSize,
  width: asset.width,
  height: asset.height,
  base64: asset.base64 ?? undefined,
});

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
    return { name, uri, type: mimeType ?? "", size: size ?? null };
  },
};

/** Type filters of the pickers. */
export const MIME_TYPE = {
  allFiles: "*/*",
  audio: "audio/*",
  images: "image/*",
  plainText: "text/plain",
  application: "application/*",
  pdf: "application/pdf",
  video: "video/*",
} as const;

/** Only files with one of these endings are taken. */
export const FILE_EXTENSION_LIST = [
  "jpg",
  "png",
  "bmp",
  "gif",
  "mp4",
  "mov",
  "avi",
  "3gp",
  "pdf",
  "doc",
  "docx",
  "xls",
  "xlsx",
  "txt",
  "rtf",
];

/** The endings of each kind of file. A file is of the last kind here that holds its ending. */
export const FILE_EXTENSIONS = {
  allFiles: "*",
  audio: "3g2 3gp aac adt adts aif aifc aiff asf au m3u m4a m4b mid midi mp2 mp3 mp4 rmi snd wav wax wma",
  images: "jpeg jpg png",
  plainText: "txt",
  pdf: "pdf",
  video: "mp4 avi mov",
} as const;

/** The chat does not play these inline. */
export const NOTSUPPORT_VIDEO_MIME = "video/x-msvideo";

/** What a failed pick says, here and in the pickers of the system. */
export const ERROR_TYPE = {
  LIMIT_SIZE_FILE: "File size limit exceeded",
  USER_CANCELED_IMAGE: "User cancelled image selection",
  USER_CANCELED_DOCUMENT: "User canceled document picker",
  USER_CANCELED_CAMERA: "User canceled camera",
  UNSUPPORTED_FORMAT: "Unsupported format",
  INVALID_IMAGE: "Invalid image selected",
  USER_CAN_GO_TO_SETTINGS: "User can go to settings",
  CAMERA_NOT_AVAILABLE_ON_SIMULATOR: "Camera not available on simulator",
  FILE_DONT_FIND: "File not found",
  NO_PERMISSION: "Invalid attempt to spread non-iterable instance",
  NO_PERMISSION2: "Required permission missing",
  NO_PERMISSION3: "Permissions weren't granted",
  NO_PERMISSION4: "Cannot access images. Please allow access if you want to be able to select images",
  NO_PERMISSION5: "Camera permissions not granted",
  CAMERA_UNAVAILABLE: "Camera unavailable",
} as const;

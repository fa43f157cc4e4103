import { ERROR_TYPE } from "@/library/constants";
import { I } from "@/library/I";
import { Toast } from "@/library/Toast";

/** Messages by type of error. null: nothing to say, since the user cancelled or refused himself. */
const MESSAGES: [keyof typeof ERROR_TYPE, string | null][] = [
  ["LIMIT_SIZE_FILE", "Превышен максимальный размер файла"],
  ["UNSUPPORTED_FORMAT", "К сожалению, данный типа файла не поддерживается"],
  ["INVALID_IMAGE", "Не удалось обработать одну из выбранных фотографий"],
  ["CAMERA_NOT_AVAILABLE_ON_SIMULATOR", "Камера не доступна на симуляторе"],
  ["CAMERA_UNAVAILABLE", "Камера не найдена"],
  ["USER_CANCELED_IMAGE", null],
  ["USER_CANCELED_DOCUMENT", null],
  ["USER_CANCELED_CAMERA", null],
  ["USER_CAN_GO_TO_SETTINGS", null],
  ["NO_PERMISSION", null],
  ["NO_PERMISSION2", null],
  ["NO_PERMISSION3", null],
  ["NO_PERMISSION4", null],
  ["NO_PERMISSION5", null],
];

export function showErrorAlert(error: unknown): void {
  const text = String(error);
  const known = MESSAGES.find(([type]) => text.includes(ERROR_TYPE[type]));
  const message = known ? known[1] : "Произошла непредвиденная ошибка";
  if (message === null) return;
  Toast.alert({
    title: I.text("Предупреждение"),
    message: I.text(message),
    buttons: [{ text: "OK" }],
    typeIos: "alert",
  });
}

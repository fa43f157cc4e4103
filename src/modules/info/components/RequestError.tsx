import { images } from "@/library/theme";
import type { InfoProps } from "../InfoScreen";
import { Notice } from "./Notice";

type RequestErrorProps = Pick<InfoProps, "initSettingsErrorScreen" | "onRepeat" | "onUpdate" | "onCloseError">;

/** Calls failed: the user may try again, or get a version in which they work. */
export function RequestError({ initSettingsErrorScreen, onRepeat, onUpdate, onCloseError }: RequestErrorProps) {
  const { isUpdate, title, info } = initSettingsErrorScreen;
  return (
    <Notice
      picture={images.IMG_ERROR}
      title={title}
      text={info}
      main={isUpdate ? { text: "Обновить", onAction: onUpdate } : { text: "Попробовать", onAction: onRepeat }}
      other={{ text: "Не сейчас", onAction: onCloseError }}
    />
  );
}

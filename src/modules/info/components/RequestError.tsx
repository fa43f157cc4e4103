import { images } from "@/library/theme";
import { Button } from "@/library/UI/Button";
import type { InfoProps } from "../InfoScreen";
import { Notice, OtherWay } from "./Notice";

type RequestErrorProps = Pick<InfoProps, "initSettingsErrorScreen" | "onRepeat" | "onUpdate" | "onCloseError">;

/** Calls failed: the user may try again, or get a version in which they work. */
export function RequestError({ initSettingsErrorScreen, onRepeat, onUpdate, onCloseError }: RequestErrorProps) {
  const { isUpdate, title, info } = initSettingsErrorScreen;
  return (
    <Notice picture={images.IMG_ERROR} title={title} text={info}>
      {isUpdate ? (
        <Button main text="Обновить" onAction={() => onUpdate()} />
      ) : (
        <Button main text="Попробовать" onAction={() => onRepeat()} />
      )}
      <OtherWay text="Не сейчас" onAction={() => void onCloseError()} />
    </Notice>
  );
}

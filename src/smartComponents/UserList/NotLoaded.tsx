import { Notice } from "@/library/UI/Notice";
import { NO_BREAK_SPACE } from "@/library/Utils/numbers";

/** In the place of what could not be loaded. */
export const NotLoaded = ({ onRetry }: { onRetry(): void }) => (
  <Notice
    title="Не удалось загрузить"
    text={`Проверьте соединение и попробуйте ещё${NO_BREAK_SPACE}раз`}
    onRetry={onRetry}
  />
);

import { notices } from "@/feature/notices";
import { ADSUBMISSION_SHOW_TOAST } from "../types";

export const { tellDone, tellFailure } = notices(ADSUBMISSION_SHOW_TOAST, 3000);

export const IN_MODERATION = "Объявление на модерации";
export const HAS_REMARKS =
  "Прежде чем отправлять объявление на публикацию, пожалуйста, исправьте все замечания модератора";

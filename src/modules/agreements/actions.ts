import { sends } from "@/feature";
import type { WebPage } from "@/store/app/types";
import { AGREEMENTS_CLOSE, AGREEMENTS_OPEN_WEB } from "./types";

export const agreementsActions = {
  onOpenLink: sends(AGREEMENTS_OPEN_WEB, ({ title, uri }: WebPage) => ({ title, uri })),
  onClose: sends(AGREEMENTS_CLOSE),
};

declare module "@/store/methods" {
  interface MethodRegistry {
    agreements: typeof agreementsActions;
  }
}

import type { WebPage } from "@/store/app/types";

export const AGREEMENTS_OPEN_WEB = "Agreements/AGREEMENTS_OPEN_WEB";
export const AGREEMENTS_CLOSE = "Agreements/AGREEMENTS_CLOSE";

declare module "@/store/payloads" {
  interface Payloads {
    [AGREEMENTS_OPEN_WEB]: WebPage;
    [AGREEMENTS_CLOSE]: undefined;
  }
}

import type { SearchSubscription } from "@/api";

export const SUBSEARCH_EDIT_OPEN = "Favorites/SUBSEARCH_EDIT_OPEN";
export const SUBSEARCH_EDIT_CLOSE = "SUBSEARCH_EDIT/SUBSEARCH_EDIT_CLOSE";

declare module "@/store/payloads" {
  interface Payloads {
    [SUBSEARCH_EDIT_OPEN]: { info?: SearchSubscription };
    [SUBSEARCH_EDIT_CLOSE]: undefined;
  }
}

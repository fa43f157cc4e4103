import type { AD_STATUS_TYPE } from "@/library/constants";

export type AdStatus = (typeof AD_STATUS_TYPE)[keyof typeof AD_STATUS_TYPE];

export interface UnpublishReason {
  id: string | number;
  /** The server's code of it. */
  type: string;
  title: string;
}

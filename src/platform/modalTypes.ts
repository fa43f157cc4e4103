import type { ReactNode } from "react";

export interface ModalLayerProps {
  children: ReactNode;
  /** The back key, and Escape in the browser. */
  onBack(): void;
  onShow?(): void;
  /** What still moves out of sight: the page takes presses again. */
  isLeaving?: boolean;
  testID?: string;
  "aria-label"?: string;
}

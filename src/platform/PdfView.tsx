import type { ComponentType } from "react";
import type { ViewProps } from "react-native";

export interface PdfProps extends ViewProps {
  source: { uri: string };
  onLoad?(): void;
  onError?(description: string): void;
  /** A browser shows it, or more than its first page, only in a window of its own. */
  onNeedsWindow?(): void;
}

/** Android has no view for a PDF: there another app shows it. */
export const PdfView: ComponentType<PdfProps> | undefined = undefined;
/** The first page alone, to look at. */
export const PdfPage: ComponentType<PdfProps> | undefined = undefined;

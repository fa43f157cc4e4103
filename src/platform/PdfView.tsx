import type { ComponentType } from "react";
import type { ViewProps } from "react-native";

export interface PdfProps extends ViewProps {
  source: { uri: string };
  onError?(description: string): void;
}

/** Android has no view for a PDF: there another app shows it. */
export const PdfView: ComponentType<PdfProps> | undefined = undefined;

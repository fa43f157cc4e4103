export const PDFVIEWER_OPEN = "Pdfviewer/PDFVIEWER_OPEN";
export const PDFVIEWER_CLOSE = "Pdfviewer/PDFVIEWER_CLOSE";

declare module "@/store/payloads" {
  interface Payloads {
    [PDFVIEWER_OPEN]: PdfDocument;
    [PDFVIEWER_CLOSE]: undefined;
  }
}

export interface PdfDocument {
  title?: string;
  source: { uri: string };
}

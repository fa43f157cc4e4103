export const PDFVIEWER_OPEN = "Pdfviewer/PDFVIEWER_OPEN";
export const PDFVIEWER_CLOSE = "Pdfviewer/PDFVIEWER_CLOSE";

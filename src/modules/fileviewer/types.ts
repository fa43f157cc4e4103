export const FILEVIEWER_CLOSE = "Fileviewer/FILEVIEWER_CLOSE";

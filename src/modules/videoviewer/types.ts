export const VIDEOVIEWER_CLOSE = "Videoviewer/VIDEOVIEWER_CLOSE";

export const YOUTUBE_VIDEO_OPEN = "YouTubeVideo/OPEN";
export const YOUTUBE_VIDEO_CLOSE = "YouTubeVideo/CLOSE";

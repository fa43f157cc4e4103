import { clearVideoCacheAsync } from "expo-video";

const PAUSE_MS = 1000;

/** Forgets the videos that were watched. It has to wait for the last player to go. */
export const forgetVideos = (): void =>
  void clearVideoCacheAsync().catch(() => {
    setTimeout(forgetVideos, PAUSE_MS);
  });

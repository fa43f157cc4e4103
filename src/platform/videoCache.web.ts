/** Browsers keep no more of a video than what its server allows. */
export const forgetVideos = (): void => undefined;

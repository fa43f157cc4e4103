// How one talks to the player of the public video service: by messages to and from its frame.

export const PLAYER_ORIGIN = "https://www.youtube-nocookie.com";

export type VideoState = "playing" | "paused" | "ended";
/** The player's own numbers. Its other states, such as waiting for data, change nothing. */
const STATES: Record<number, VideoState> = { 0: "ended", 1: "playing", 2: "paused" };

export function playerAddress(videoId: string, isPlaying: boolean, origin = PLAYER_ORIGIN): string {
  const parameters = `enablejsapi=1&autoplay=${Number(isPlaying)}&playsinline=1&modestbranding=1&rel=0`;
  return `${origin}/embed/${encodeURIComponent(videoId)}?${parameters}`;
}

/** Without this the player tells nothing. */
export const LISTEN = JSON.stringify({ event: "listening", id: 1, channel: "widget" });
export const command = (isPlaying: boolean): string =>
  JSON.stringify({ event: "command", func: isPlaying ? "playVideo" : "pauseVideo", args: [] });

/** What a message of the player says of its state. */
export function readState(message: unknown): VideoState | undefined {
  try {
    const { event, info } = Object(JSON.parse(String(message)));
    if (event === "onStateChange") return STATES[Number(info)];
    return event === "infoDelivery" ? STATES[Number(Object(info).playerState ?? Number.NaN)] : undefined;
  } catch {
    return undefined;
  }
}

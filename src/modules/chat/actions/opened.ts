/** Which chat was opened last: an earlier one that is still loading must not come to the front. */
let latest = 0;

/** Tells whether the chat that is opened now is still wanted. */
export function beginOpening(): () => boolean {
  latest += 1;
  const opening = latest;
  return () => opening === latest;
}

/** Openings that have ended: each may have left a screen. */
let openedChatCount = 0;

export function countOpened(): void {
  openedChatCount += 1;
}

export function takeOpenedCount(): number {
  const count = openedChatCount;
  openedChatCount = 0;
  return count;
}

import { createTurns } from "@/library/Utils/turns";

/** Tells whether the chat that is opened now is still wanted: an earlier one must not come to the front. */
export const beginOpening = createTurns();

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

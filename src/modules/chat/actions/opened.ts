/** Openings that have ended: each may have left a screen. */
// biome-ignore lint/plugin: screens may outlast a logout
let openedChatCount = 0;

export function countOpened(): void {
  openedChatCount += 1;
}

export function takeOpenedCount(): number {
  const count = openedChatCount;
  openedChatCount = 0;
  return count;
}

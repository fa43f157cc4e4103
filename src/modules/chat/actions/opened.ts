/** One for each opening that has ended: it may have left a screen, which `onClose` closes with the others. */
// biome-ignore lint/plugin: screens may outlast a logout
let screensToClose = 0;

export function countScreenToClose(): void {
  screensToClose += 1;
}

export function takeScreensToClose(): number {
  const count = screensToClose;
  screensToClose = 0;
  return count;
}

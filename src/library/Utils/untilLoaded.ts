import { sleep } from "./timing";

const RETRY_MS = 1000;

/** Asks for a part of the app's code until it arrives: one that comes late is better than a screen that breaks. */
export async function untilLoaded<Part>(load: () => Promise<Part>): Promise<Part> {
  try {
    return await load();
  } catch {
    await sleep(RETRY_MS);
    return untilLoaded(load);
  }
}

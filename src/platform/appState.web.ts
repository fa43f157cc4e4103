import { inUse } from "./inUse";
import { createListeners } from "./listeners";
import type { AppStateEvents, AppStateName } from "./types";

const listeners = createListeners<AppStateName>();
const read = (): AppStateName => (inUse.isHere() && document.visibilityState === "visible" ? "active" : "background");
let present = read();

function report(state: AppStateName): void {
  if (state === present) return;
  present = state;
  listeners.emit(state);
}

document.addEventListener("visibilitychange", () => report(read()));
window.addEventListener("pagehide", () => report("background"));
window.addEventListener("pageshow", () => report(read()));
inUse.listen(() => report(read()));

export const appState: AppStateEvents = { isActive: () => read() === "active", listen: listeners.add };

import { createListeners } from "./listeners";
import type { AppStateEvents, AppStateName } from "./types";

const listeners = createListeners<AppStateName>();
const read = (): AppStateName => (document.visibilityState === "hidden" ? "background" : "active");
let present = read();

function report(state: AppStateName): void {
  if (state === present) return;
  present = state;
  listeners.emit(state);
}

document.addEventListener("visibilitychange", () => report(read()));
window.addEventListener("pagehide", () => report("background"));
window.addEventListener("pageshow", () => report(read()));

export const appState: AppStateEvents = { isActive: () => read() === "active", listen: listeners.add };

import { ui } from "@/platform/ui";
import { log } from "./log";

/** Loaded before anything else, so that the console finds `log` from the first moment of a run. */
Object.assign(globalThis, { log });
ui.muteConsole();

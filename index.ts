// First of all, so that every other module can log while it loads.
import "@/library/log/install";
import { registerPushBackgroundHandler, runApp } from "@/start";

registerPushBackgroundHandler();
// Behind the first run of the script: for an error thrown within it, and the toolkit's styles throw one, an inspected
// browser reads the whole script again.
queueMicrotask(runApp);

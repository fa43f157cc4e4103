// First of all, so that every other module can log while it loads.
import "@/library/log/install";
import { registerPushBackgroundHandler, runApp } from "@/start";

registerPushBackgroundHandler();
void runApp();

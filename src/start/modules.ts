import { ui } from "@/platform/ui";
import { Navigation } from "@/services";
import { app } from "./app";

/** Makes every screen known by its name; each is built when the navigator shows it for the first time. */
export function initModules(): void {
  ui.noFontScaling();
  ui.layoutAnimationsOff();
  for (const [name, screen] of Object.entries(app.screens)) Navigation.registerLazyComponent(name, screen);
}

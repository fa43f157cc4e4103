import { registerRootComponent } from "expo";
import { RestV2 } from "@/api";
import { fetchLaterCode } from "@/feature";
import { log } from "@/library/log";
import { failureImages } from "@/library/theme";
import { appWindow } from "@/platform/appWindow";
import { loginAnswer } from "@/platform/loginAnswer";
import { keepPictures } from "@/platform/pictures";
import { push } from "@/platform/push";
import { splash } from "@/platform/splash";
import { storage } from "@/platform/storage";
import { Navigation } from "@/services";
import { FirstScreen } from "@/services/FirstScreen";
import { configureStore } from "@/store/configureStore";
import { eventRecorderAssistentPersist } from "@/store/persistAssistent";
import { app } from "./app";
import { connectServices } from "./connections";
import { openToConsole } from "./console";
import { initModules } from "./modules";
import { Root } from "./Root";
import { initServices, initSimpleServices } from "./services";

/** The system shows such messages itself; the app acts only when the user opens one. */
export function registerPushBackgroundHandler(): void {
  push.setBackgroundHandler(async () => undefined);
}

/** Browsers show a single component of the kit when the address names one, or the list of all. */
async function showAskedKit(): Promise<boolean> {
  if (process.env.EXPO_OS !== "web") return false;
  const query = new URLSearchParams(window.location.search);
  const name = query.get("kit");
  if (name === null) return false;
  const { showKit } = await import("./kit");
  await showKit(name, query.get("props"));
  return true;
}

export async function runApp(): Promise<void> {
  log("@app", "runApp");
  splash.keep();
  storage.open();
  appWindow.loadSharedCode();
  // Here the bundler sees that the release does without the kit's page, and leaves it out.
  if (process.env.EXPO_PUBLIC_BUILD !== "prod" && (await showAskedKit())) return;
  for (const milestone of Object.values(FirstScreen)) milestone.start();
  void FirstScreen.stands.reached().then(() => {
    keepPictures(failureImages);
    return fetchLaterCode();
  });
  initModules();
  connectServices();
  // A slow start of the services draws the screens first, and these ask for what they show.
  RestV2.awaitJwtCheck();
  registerRootComponent(Root);
  await Promise.all([loginAnswer.handOver(), initSimpleServices()]);
  const store = await configureStore(app.parts, app.effects);
  openToConsole(store);
  // The first screens are drawn once, with what was stored.
  await new Promise<void>((resolve) => eventRecorderAssistentPersist(["app"], resolve));
  await Navigation.init(store);
  void initServices(store);
}

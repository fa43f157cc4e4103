import { registerRootComponent } from "expo";
import { log } from "@/library/log";
import { featureReducers } from "@/modules/reducers";
import { NavigatorRoot } from "@/platform/navigator";
import { push } from "@/platform/push";
import { Navigation } from "@/services";
import { configureStore } from "@/store/configureStore";
import { nav } from "@/store/nav";
import { eventRecorderAssistentPersist } from "@/store/persistAssistent";
import { openToConsole } from "./console";
import { initModules } from "./modules";
import { initServices, initSimpleServices } from "./services";

/** The system shows such messages itself; the app acts only when the user opens one. */
export function registerPushBackgroundHandler(): void {
  push.setBackgroundHandler(async () => undefined);
}

export async function runApp(): Promise<void> {
  log("@app", "runApp");
  initModules();
  registerRootComponent(NavigatorRoot);
  await initSimpleServices();
  const { store } = await configureStore(featureReducers, { nav });
  openToConsole(store);
  await Navigation.init(store);
  eventRecorderAssistentPersist(["app"], () => void initServices(store));
}

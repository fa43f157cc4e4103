import { type Connections, connections } from "@/library/connections";
import { INFOCAR_SHOW_TOAST } from "@/modules/infocar/types";
import { Analytics, App, Deeplink, PushSender } from "@/services";
import { Socket } from "@/services/Socket";
import { slStoryList } from "@/store/selectors/story";
import { app } from "./app";

/** Hands the services to those that stand below them and can't import them. */
export function connectServices(): void {
  const services: Partial<Connections> = {
    customEvent: (name, params) => Analytics.namedEvent(name, params),
    onLinking: (link) => Deeplink.onLinking(link),
    links: () => Deeplink.links(),
    onOpenSetting: (question) => Deeplink.onOpenSetting(question),
    showToast: (text) => App.store.dispatch({ type: INFOCAR_SHOW_TOAST, payload: { text } }),
    setBadge: (count) => PushSender.setApplicationIconBadgeNumber(count),
  };
  Object.assign(connections, services);
  App.connect({ slStoryList, socket: Socket });
  Deeplink.connect(app.links);
}

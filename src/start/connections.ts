import { connections as api } from "@/api";
import { File } from "@/library/File";
import { connections as kit } from "@/library/UI/connections";
import { fromEncode } from "@/library/Utils/encoding";
import {
  Analytics,
  type AnalyticsOptions,
  App,
  AppUpdater,
  Deeplink,
  type EventParams,
  Navigation,
  PushSender,
} from "@/services";
import { slStoryList } from "@/store/selectors";

const onLinking = (link: string) => Deeplink.onLinking(link);
const customEvent = (name: string, params?: EventParams, options?: AnalyticsOptions) =>
  Analytics.customEvent(name, params, options);

/** Hands the services to those that stand below them and can't import them. */
export function connectServices(): void {
  Navigation.connect({
    onLinking,
    links: () => Deeplink.links(),
    trackScreenView: (screen, options) => Analytics.trackScreenView(screen, options),
    setBadge: (count) => PushSender.setApplicationIconBadgeNumber(count),
  });
  AppUpdater.connect({ customEvent, onLinking });
  Deeplink.connect({ customEvent });
  App.connect({ slStoryList });
  File.connect({ onOpenSetting: (question) => Deeplink.onOpenSetting(question) });
  Object.assign(api, { customEvent, fromEncode });
  Object.assign(kit, { customEvent, onLinking });
}

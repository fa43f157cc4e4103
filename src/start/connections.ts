import { File } from "@/library/File";
import { connections as kit } from "@/library/UI/connections";
import { AppUpdater, Deeplink, Navigation, PushSender } from "@/services";

const onLinking = (link: string) => Deeplink.onLinking(link);

/** Hands the services to those that stand below them and can't import them. */
export function connectServices(): void {
  Navigation.connect({
    onLinking,
    links: () => Deeplink.links(),
    setBadge: (count) => PushSender.setApplicationIconBadgeNumber(count),
  });
  AppUpdater.connect({ onLinking });
  File.connect({ onOpenSetting: (question) => Deeplink.onOpenSetting(question) });
  Object.assign(kit, { onLinking });
}

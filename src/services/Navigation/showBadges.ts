import { navigator } from "@/platform/navigator";
import type { RootState } from "@/store/types";
import { connections } from "./connections";
import { MainTabId } from "./types";

let shown: unknown;

/** Shows unread chats on their tab and on the app's icon. Runs at every change of the store, so it first looks whether anything is new. */
export function showBadges({ chat }: RootState): void {
  const badge = "badge" in chat ? chat.badge : undefined;
  if (badge === shown) {
    return;
  }
  shown = badge;
  const counts: unknown[] = Object.values(badge ?? {});
  const sum = counts.reduce<number>((total, count) => total + (Number(count) || 0), 0);
  navigator.mergeOptions(MainTabId.chatStack, { bottomTab: { dotIndicator: { visible: sum > 0 } } });
  connections.setBadge?.(sum);
}

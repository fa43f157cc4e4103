import { connections } from "@/library/connections";
import { navigator } from "@/platform/navigator";
import type { RootState } from "@/store/types";
import { MainTabId } from "./rootLayout";

let shown: unknown;

/** Shows unread chats on their tab and on the app's icon. Runs at every change of the store, so it first compares. */
export function showBadges({ chat: { badge } }: RootState): void {
  if (badge === shown) return;
  shown = badge;
  const sum = Object.values(badge ?? {}).reduce((total, count) => total + (Number(count) || 0), 0);
  navigator.mergeOptions(MainTabId.chatStack, { bottomTab: { dotIndicator: { visible: sum > 0 } } });
  connections.setBadge?.(sum);
}

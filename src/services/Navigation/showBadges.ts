import { connections } from "@/library/connections";
import { navigator } from "@/platform/navigator";
import { slSubsSearchHasNew } from "@/store/selectors/subsearch";
import { slWalletOption } from "@/store/selectors/user";
import type { RootState } from "@/store/types";
import { MainTabId } from "./rootLayout";

let shown: unknown;
const dots = new Map<string, boolean>();

function showDot(tab: string, visible: boolean): void {
  if ((dots.get(tab) ?? false) === visible) return;
  dots.set(tab, visible);
  navigator.mergeOptions(tab, { bottomTab: { dotIndicator: { visible } } });
}

/**
 * Shows on the tabs what is new in chats, saved searches and the wallet, and the number of unread messages on the app's
 * icon. Runs at every change of the store, so it first compares.
 */
export function showBadges(state: RootState): void {
  showDot(MainTabId.favoritesStack, slSubsSearchHasNew(state));
  showDot(MainTabId.profileStack, slWalletOption(state).hasUnreadWallet);
  const { badge } = state.chat;
  if (badge === shown) return;
  shown = badge;
  const sum = Object.values(badge ?? {}).reduce((total, count) => total + (Number(count) || 0), 0);
  showDot(MainTabId.chatStack, sum > 0);
  connections.setBadge?.(sum);
}

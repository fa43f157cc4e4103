/** The stacks of the five tabs. */
export const MainTabId = {
  searchStack: "searchStack",
  favoritesStack: "favoritesStack",
  adsubmissionStack: "adsubmissionStack",
  chatStack: "chatStack",
  profileStack: "profileStack",
} as const;
export type MainTabId = (typeof MainTabId)[keyof typeof MainTabId];

/** Sent at every press on a tab, with the stack of the tab as `screen`. */
export const NAVIGATION_TAB_BAR = "Navigation/NAVIGATION_TAB_BAR";

declare module "@/store/payloads" {
  interface Payloads {
    [NAVIGATION_TAB_BAR]: { screen?: string };
  }
}

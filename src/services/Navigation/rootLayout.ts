import { al } from "@/library/al";
import { type ImageKey, images, Theme } from "@/library/theme";
import type { BottomTabOptions, RootLayout, ScreenOptions, StackLayout } from "@/platform/navigator/types";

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

const { WHITE, BOTTOM_TAB, BOTTOM_TAB_ACTIVITY, BACKGROUND_BOTTOM_BAR, NOTIFY } = Theme.getColors();
const { fontFamily, fontSize } = Theme.getSimpleConst();

/** How every screen looks unless it says otherwise. The navigator has no top bar: screens draw their own. */
export const defaultNavigationOptions: ScreenOptions = {
  layout: {
    direction: "ltr",
    backgroundColor: WHITE,
    componentBackgroundColor: WHITE,
    orientation: ["portrait"],
  },
  statusBar: { drawBehind: true, backgroundColor: "transparent" },
  bottomTabs: { backgroundColor: "white", elevation: 8 },
  bottomTab: {
    iconColor: BOTTOM_TAB,
    textColor: BOTTOM_TAB,
    selectedIconColor: BOTTOM_TAB_ACTIVITY,
    selectedTextColor: BOTTOM_TAB_ACTIVITY,
    fontFamily: fontFamily.RUVudoZezeZezizive,
    fontSize: fontSize.mini,
  },
  navigationBar: { backgroundColor: BACKGROUND_BOTTOM_BAR },
  animations: { push: { waitForRender: true }, showModal: { waitForRender: true } },
  overlay: { interceptTouchOutside: false },
};

const hiddenDot: BottomTabOptions = { dotIndicator: { color: NOTIFY, size: 8, visible: false } };

interface TabDescription {
  id: MainTabId;
  word: string;
  text: string;
  icon: ImageKey;
  screen?: string;
  options: BottomTabOptions;
}

const tab = ({ id, word, text, icon, screen, options }: TabDescription): StackLayout => ({
  id,
  options: { bottomTab: { text, icon: images[icon], testID: al("bottomTabs", word), ...options } },
  root: screen ? { id: screen, name: screen, options: { statusBar: { style: "dark", drawBehind: true } } } : undefined,
});

export const rootLoadApp: RootLayout = {
  id: "mainStack",
  tabs: {
    id: "mainTab",
    stacks: [
      tab({
        id: MainTabId.searchStack,
        word: "search",
        text: "Главная",
        icon: "IC_TAB_SEARCH",
        screen: "search",
        options: { popToRoot: true },
      }),
      tab({
        id: MainTabId.favoritesStack,
        word: "favorites",
        text: "Избранное",
        icon: "IC_TAB_FAVORITES",
        screen: "favorites",
        options: { popToRoot: true, ...hiddenDot },
      }),
      tab({
        id: MainTabId.adsubmissionStack,
        word: "adsubmission",
        text: "Продать",
        icon: "IC_TAB_ADSUBMISSION",
        options: { selectTabOnPress: false },
      }),
      tab({
        id: MainTabId.chatStack,
        word: "chat",
        text: "Чат",
        icon: "IC_TAB_CHAT",
        screen: "listchat",
        options: { popToRoot: true, ...hiddenDot },
      }),
      tab({
        id: MainTabId.profileStack,
        word: "profile",
        text: "Профиль",
        icon: "IC_TAB_PROFILE",
        screen: "profile",
        options: { popToRoot: true, ...hiddenDot },
      }),
    ],
  },
};

/** The index of each tab, and the screen that is always in its stack. */
export const rootLoadAppIndexes: Record<string, { index: number; rootScreen?: string }> = Object.fromEntries(
  rootLoadApp.tabs.stacks.map(({ id, root }, index) => [id, root ? { index, rootScreen: root.name } : { index }]),
);

export { al } from "@/library/al";
export { Navigation, NavigationService } from "./NavigationService";
export { defaultNavigationOptions, rootLoadApp, rootLoadAppIndexes } from "./rootLayout";
export { showBadges } from "./showBadges";
export { TrackNavigation } from "./TrackNavigation";
export { RegistersEvent } from "./trackers";
export { MainTabId, NAVIGATION_TAB_BAR } from "./types";

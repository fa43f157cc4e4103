export { al } from "@/library/al";
export { Navigation, NavigationService } from "./NavigationService";
export {
  defaultNavigationOptions,
  MainTabId,
  NAVIGATION_TAB_BAR,
  rootLoadApp,
  rootLoadAppIndexes,
} from "./rootLayout";
export { showBadges } from "./showBadges";
export { RegistersEvent, TrackNavigation } from "./TrackNavigation";

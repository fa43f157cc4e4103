import { useSyncExternalStore } from "react";
import { NavigatorRoot } from "@/platform/navigator";
import { FirstScreen } from "@/services/FirstScreen";

const { listen, isReached } = FirstScreen.due;

/** The screens, as soon as the first one's content is on its way. */
export const Root = () => (useSyncExternalStore(listen, isReached) ? <NavigatorRoot /> : null);

import { useSyncExternalStore } from "react";
import { FirstScreen } from "@/services/FirstScreen";

/** Whether the first screen shows what people came for: then comes what lies beside and below it. */
export const useFirstScreen = (): boolean =>
  useSyncExternalStore(FirstScreen.stands.listen, FirstScreen.stands.isReached);

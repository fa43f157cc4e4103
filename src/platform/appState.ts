import { AppState } from "react-native";
import type { AppStateEvents } from "./types";

export const appState: AppStateEvents = {
  isActive: () => AppState.currentState === "active",
  listen(listener) {
    const subscription = AppState.addEventListener("change", (state) => {
      if (state === "active" || state === "inactive" || state === "background") listener(state);
    });
    return () => subscription.remove();
  },
  share: (enter) => void enter(),
  isInUse: () => true,
};

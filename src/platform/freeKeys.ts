import type { View } from "react-native";
import type { Off } from "./types";

/** Phones have no keys to listen to. */
export const freeKeys =
  (_view: View | null, _onKey: (key: string) => boolean): Off =>
  () => {};

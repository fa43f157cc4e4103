import { Vibration } from "react-native";
import { I } from "@/library/I";
import { Toast } from "@/library/Toast";
import { functionLast } from "@/library/Utils/timing";

const SHAKE_MS = 300;
const BURST_MS = 200;

/** The user can't go on yet. Impatient presses show the reason once. */
export function refuse(reason?: string): void {
  if (reason) functionLast("toast", () => Toast.short(I.text(reason)), BURST_MS);
  Vibration.vibrate(SHAKE_MS);
}

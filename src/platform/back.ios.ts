import { listen } from "./backPresses";
import type { BackButton } from "./types";

/** iPhones have no such key: VoiceOver's escape gesture stands for it. */
export const back: BackButton = { listen, exitApp: () => undefined, onReturn: () => () => undefined };

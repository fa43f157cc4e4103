import { setStringAsync } from "expo-clipboard";

/** The text that the user can paste anywhere. Resolves to false when a browser refuses. */
export const copyText = (text: string): Promise<boolean> => setStringAsync(text).catch(() => false);

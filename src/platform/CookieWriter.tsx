import { useSyncExternalStore } from "react";
import { StyleSheet, View } from "react-native";
import { WebView } from "react-native-webview";
import { createListeners } from "./listeners";
import { withTimeout } from "./withTimeout";

interface Writing {
  id: number;
  /** Of the site that gets the cookie. */
  origin: string;
  text: string;
  end(): void;
}

/** While the app is in the background its pages may stand still. */
const LONGEST_MS = 3000;

const changes = createListeners<undefined>();
let writings: readonly Writing[] = [];
let lastId = 0;

function update(next: readonly Writing[]): void {
  writings = next;
  changes.emit(undefined);
}

/**
 * Writes a cookie into the store that all web views share. Neither the systems' interfaces nor the library let the app do
 * so, but every page may write those of its own site: this one has nothing but the script for it.
 */
export async function writeCookie(origin: string, text: string): Promise<boolean> {
  lastId += 1;
  const id = lastId;
  const written = new Promise<void>((end) => update([...writings, { id, origin, text, end }]));
  try {
    await withTimeout(written, LONGEST_MS);
    return true;
  } catch {
    return false;
  } finally {
    update(writings.filter((writing) => writing.id !== id));
  }
}

const pageOf = (text: string) => `<!doctype html><script>
  document.cookie = ${JSON.stringify(text).replaceAll("<", "\\u003c")};
  window.ReactNativeWebView.postMessage("");
</script>`;

/** Stands beside the screens, and has a web view only while a cookie is being written. */
export function CookieWriter() {
  const present = useSyncExternalStore(changes.add, () => writings);
  return present.map(({ id, origin, text, end }) => (
    <View key={id} style={styles.hidden} accessibilityElementsHidden importantForAccessibility="no-hide-descendants">
      <WebView source={{ html: pageOf(text), baseUrl: origin }} onMessage={end} />
    </View>
  ));
}

const styles = StyleSheet.create({
  hidden: { position: "absolute", width: 1, height: 1, opacity: 0, pointerEvents: "none" },
});

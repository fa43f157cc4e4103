import { useEffect, useState, useSyncExternalStore } from "react";
import { useSelector } from "react-redux";
import { SplashScreen } from "@/services/SplashScreen";
import type { RootState } from "@/store/types";

/** The launch screen has almost faded by then. */
const MOST_WAIT_MS = 150;

const hasContent = ({ dictionaries }: RootState) =>
  dictionaries.compilations.length > 0 || dictionaries.shelfItems.length > 0;

/**
 * What has come is drawn at once. On a first start the cars mostly arrive while the launch screen fades, and
 * placeholders would only hold them up.
 */
export function useIsTimeToDraw(): boolean {
  const hasLeft = useSyncExternalStore(SplashScreen.listen, SplashScreen.hasLeft);
  const isFilled = useSelector(hasContent);
  const [hasWaited, setHasWaited] = useState(false);
  useEffect(() => {
    if (!hasLeft) return;
    const timer = setTimeout(() => setHasWaited(true), MOST_WAIT_MS);
    return () => clearTimeout(timer);
  }, [hasLeft]);
  return isFilled || (hasLeft && hasWaited);
}

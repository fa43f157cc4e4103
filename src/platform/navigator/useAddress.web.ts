import { useContext, useEffect } from "react";
import { setAddress } from "../browser/steps";
import { ScreenKey } from "./useBackKey";

export function useAddress(address: string | undefined): void {
  const screen = useContext(ScreenKey);
  useEffect(() => {
    if (screen === undefined) return;
    setAddress(screen, address);
    return () => setAddress(screen, undefined);
  }, [screen, address]);
}

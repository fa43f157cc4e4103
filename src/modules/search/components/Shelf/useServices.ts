import { useEffect, useEffectEvent } from "react";
import { useSelector } from "react-redux";
import { slStrapiAdsParam } from "@/store/selectors/config";

/** Loads the services, also before the shelf is drawn; anew when the server's settings ask for other offers. */
export function useServices(load: () => void): void {
  const withAds = useSelector(slStrapiAdsParam);
  const refresh = useEffectEvent(load);
  // biome-ignore lint/correctness/useExhaustiveDependencies: with another answer to expect, the services are loaded anew
  useEffect(() => refresh(), [withAds]);
}

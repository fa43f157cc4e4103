import { addNetworkStateListener, getIpAddressAsync, getNetworkStateAsync, type NetworkState } from "expo-network";
import type { Network } from "./types";

export const network: Network = {
  /** The only option is to report the name of the Wi-Fi network, which isn't available here. */
  configure() {},
  listen(listener) {
    let latest = 0;
    const report = async (state: Promise<NetworkState>): Promise<void> => {
      latest += 1;
      const turn = latest;
      const [{ isConnected, type }, ipAddress] = await Promise.all([
        state.catch((): NetworkState => ({})),
        getIpAddressAsync().catch(() => undefined),
      ]);
      if (turn === latest) listener({ isConnected, type: (type ?? "unknown").toLowerCase(), details: { ipAddress } });
    };
    const subscription = addNetworkStateListener((state) => report(Promise.resolve(state)));
    report(getNetworkStateAsync());
    return () => {
      latest += 1;
      subscription.remove();
    };
  },
};

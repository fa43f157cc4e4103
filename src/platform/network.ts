import { addNetworkStateListener, getIpAddressAsync, getNetworkStateAsync, type NetworkState } from "expo-network";
import { AppState } from "react-native";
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
    const events = [
      addNetworkStateListener((state) => report(Promise.resolve(state))),
      // Android may take the network from an app in the background, and doesn't tell the module when it is back.
      AppState.addEventListener("change", (state) => {
        if (state === "active") report(getNetworkStateAsync());
      }),
    ];
    report(getNetworkStateAsync());
    return () => {
      latest += 1;
      for (const event of events) event.remove();
    };
  },
};

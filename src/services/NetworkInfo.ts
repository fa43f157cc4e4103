import { log } from "@/library/log";
import { network } from "@/platform/network";
import type { NetworkState } from "@/platform/types";

/** Reports the network state of the device to its listeners. */
export class NetworkInfoServiceImplementation {
  init(options: Record<string, unknown> = {}): void {
    log("@networkInfo", "init", options);
    network.configure({ shouldFetchWiFiSSID: true, ...options });
  }

  start(): void {
    log("@networkInfo", "start");
  }

  addEventListener(listener: (state: NetworkState) => void): () => void {
    log("@networkInfo", "addEventListener");
    return network.listen(listener);
  }
}

export const NetworkInfo = new NetworkInfoServiceImplementation();

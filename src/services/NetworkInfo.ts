import { log } from "@/library/log";
import { network } from "@/platform/network";
import type { NetworkState } from "@/platform/types";

/** Hands the network state of the device to whoever listens. */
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

export { NetworkInfo, NetworkInfoServiceImplementation } from "./NetworkInfoService";

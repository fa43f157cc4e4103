export { KavoscopeSDK, TypeEvent, type TypeEventName } from "./KavoscopeSDK";
export { Kavoscope, KavoscopeService } from "./KavoscopeService";

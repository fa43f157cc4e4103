export { Platform, PlatformService } from "./PlatformService";
export * from "./tables";

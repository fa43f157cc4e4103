export { makeLinking } from "./applyRemote";
export { Config, ConfigService, SourceConfig } from "./ConfigService";
export type { OtherApp } from "./records";
export { checkMultiplication, remoteConfig } from "./remoteConfig";
export { appStandMatchesWebClientStand, getStandTypeByApiEndpoint, getStandTypeByWebClientUrl } from "./stands";
export type * from "./types";

export { Config, ConfigService, SourceConfig } from "./ConfigService";
export { checkMultiplication } from "./checkMultiplication";
export { makeLinking } from "./makeLinking";
export { remoteConfig } from "./remoteConfig";
export { appStandMatchesWebClientStand, getStandTypeByApiEndpoint, getStandTypeByWebClientUrl } from "./stands";
export type * from "./types";

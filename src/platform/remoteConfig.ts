import { absentProvider } from "./remoteConfigValue";
import type { RemoteConfigProviders } from "./types";

export const remoteConfig: RemoteConfigProviders = { firebase: absentProvider, appGallery: absentProvider };

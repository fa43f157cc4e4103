import { NativeModules } from "react-native";

interface IdentityModule {
  login(clientId: string, scope: string, state: string, nonce: string, redirectUri: string): Promise<unknown>;
  dismissAuthView?(): Promise<unknown>;
  sendOtherAuth?(service: string, isSuccess: boolean): Promise<unknown>;
}

/** The identity service's own login on the device, where the build contains it: else users sign in in a browser. */
export const identity: IdentityModule | undefined = NativeModules.KavoIdSdkModule;

export const OFFLINE_ON = "Offline/OFFLINE_ON";
export const OFFLINE_OFF = "Offline/OFFLINE_OFF";

declare module "@/store/payloads" {
  interface Payloads {
    [OFFLINE_ON]: undefined;
    [OFFLINE_OFF]: undefined;
  }
}

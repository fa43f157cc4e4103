export const OFFLINE_ON = "Offline/OFFLINE_ON";
export const OFFLINE_OFF = "Offline/OFFLINE_OFF";

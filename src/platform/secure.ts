import * as SecureStore from "expo-secure-store";
import type { SecureItems } from "./types";

const options = { keychainAccessible: SecureStore.WHEN_UNLOCKED_THIS_DEVICE_ONLY };

/**
 * SecureStore accepts only letters, digits, ".", "-" and "_" in a key. Other characters are escaped, so keys stay
 * unique.
 */
const keyOf = (service: string): string =>
  service.replace(/[^A-Za-z0-9.-]/g, (character) => `_${character.charCodeAt(0).toString(16)}_`);

export const secure: SecureItems = {
  read: (service) => SecureStore.getItemAsync(keyOf(service), options),
  write: (service, _user, secret) => SecureStore.setItemAsync(keyOf(service), secret, options),
  remove: (service) => SecureStore.deleteItemAsync(keyOf(service), options),
};

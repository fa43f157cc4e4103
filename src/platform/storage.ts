import AsyncStorage from "@react-native-async-storage/async-storage";
import type { KeyValueStorage } from "./types";

export const storage: KeyValueStorage = {
  get: (key) => AsyncStorage.getItem(key),
  set: (key, value) => AsyncStorage.setItem(key, value),
  remove: (key) => AsyncStorage.removeItem(key),
  async all() {
    const entries = await AsyncStorage.multiGet(await AsyncStorage.getAllKeys());
    return Object.fromEntries(entries.flatMap(([key, value]) => (value === null ? [] : [[key, value]])));
  },
  setMany: (entries) => AsyncStorage.multiSet(Object.entries(entries)),
};

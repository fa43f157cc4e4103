export {
  type CachedKey,
  ClientTokenType,
  SecureStorage,
  SecureStorageService,
  type StorageState,
} from "./SecureStorageService";

import { ClientTokenType, isRequestFailure, RestV2 } from "@/api";
import { SecureStorage } from "@/services/SecureStorage";

/** What the steps of a login hand on to each other. */
export const login = {
  /** Where the user began it, for events. */
  fromLabel: "",
  /** He proves that the account of his phone number is his. */
  isConfirming: false,
};

interface ServerError {
  code?: string;
  description?: string;
  data?: unknown;
}

/** What the server has against a request; nothing when it didn't say. */
export const errorsOf = (error: unknown): ServerError[] => (isRequestFailure(error) ? (error.data?.errors ?? []) : []);

/** How a request ends whose user has left, or that a newer one has replaced. */
export const isCancelled = (error: unknown): boolean => isRequestFailure(error) && error.status === "inAppAbort";

/** Forgets the tokens of a login that came to nothing. Another user may have signed in since: his stay. */
export async function watchTokens(): Promise<() => Promise<void>> {
  const read = () => SecureStorage.getItem(ClientTokenType.Permanent);
  const before = await read();
  return async () => {
    if (before === (await read())) await RestV2.deleteClientAuthTokens();
  };
}

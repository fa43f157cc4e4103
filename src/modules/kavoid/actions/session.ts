import { isRequestFailure } from "@/api";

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

import { anything, list, number, type Of, record, text } from "@/library/Utils/shapes";

export type RequestStatus = number | "inBlockSecurity" | "inAppAbort" | "inSsl" | "inFetchException";

/** What the server sends with a refusal. */
export const Refusal = record(
  {},
  {
    errors: list(record({}, { code: text, description: text, data: anything })),
    error_code: number,
    error_data: record({}, { car_id: number }),
  },
);

export interface RequestSuccess<Data> {
  ok: true;
  data: Data;
}

export interface RequestFailure {
  ok: false;
  /** undefined when the server reported success, but its answer lacks what was asked for. */
  status?: RequestStatus;
  session?: string;
  url?: string;
  /** What the server sent in spite of the failure. */
  data?: Of<typeof Refusal>;
  /** What went wrong when the status is a text. */
  info?: unknown;
}

export type RequestResult<Data = unknown> = RequestSuccess<Data> | RequestFailure;

/** Whether a caller of the API caught a failed request, not an error in the app. */
export const isRequestFailure = (error: unknown): error is RequestFailure =>
  typeof error === "object" && error !== null && "ok" in error && error.ok === false;

/** How a call ends that a newer one has replaced, or whose user has left. */
export const CANCELLED: RequestFailure = { ok: false, status: "inAppAbort" };
export const isCancelled = (error: unknown): boolean => isRequestFailure(error) && error.status === CANCELLED.status;

/** What the server has against a call; nothing when it didn't say. */
export const errorsOf = (error: unknown): NonNullable<Of<typeof Refusal>["errors"]> =>
  (isRequestFailure(error) && error.data?.errors) || [];

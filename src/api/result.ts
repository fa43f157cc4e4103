export type RequestStatus = number | "inBlockSecurity" | "inAppAbort" | "inSsl" | "inFetchException";

export interface ServerError {
  code?: string;
  description?: string;
  data?: unknown;
}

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
  data?: { errors?: ServerError[]; error_code?: number; error_data?: { car_id?: number } };
  /** What went wrong when the status is a text. */
  info?: unknown;
}

export type RequestResult<Data = unknown> = RequestSuccess<Data> | RequestFailure;

/** Whether a caller of the API caught a failed request, not an error in the app. */
export const isRequestFailure = (error: unknown): error is RequestFailure =>
  typeof error === "object" && error !== null && "ok" in error && error.ok === false;

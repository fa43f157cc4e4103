import { errorsOf, isCancelled, isRequestFailure, type RequestFailure } from "@/api";

const isClientError = ({ status }: RequestFailure): boolean => Number(status) >= 400 && Number(status) < 500;

/** Soon, without the user doing anything. It may even have arrived: only its answer is missing. */
export const mayPassLater = (error: unknown): error is RequestFailure =>
  isRequestFailure(error) && !isCancelled(error) && !isClientError(error);

/** These say nothing about the draft: the session has ended, or the server is busy. */
const PASSING: unknown[] = [401, 408, 429];

/** The server says what it has against the ad, and would say so again. */
export const isRefused = (error: unknown): error is RequestFailure =>
  isRequestFailure(error) &&
  isClientError(error) &&
  !PASSING.includes(error.status) &&
  Boolean(error.data?.error_code || errorsOf(error).some(({ code }) => code));

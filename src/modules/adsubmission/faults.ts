import { errorsOf, isCancelled, isRequestFailure, type RequestFailure } from "@/api";

/** These say nothing about the draft: the session has to be renewed, or the server is busy. */
const PASSING: unknown[] = [401, 408, 429];
const isFinal = ({ status }: RequestFailure): boolean =>
  Number(status) >= 400 && Number(status) < 500 && !PASSING.includes(status);

/** Soon, without the user doing anything. It may even have arrived: only its answer is missing. */
export const mayPassLater = (error: unknown): error is RequestFailure =>
  isRequestFailure(error) && !isCancelled(error) && !isFinal(error);

/** The server says what it has against the ad, and would say so again. */
export const isRefused = (error: unknown): error is RequestFailure =>
  isRequestFailure(error) &&
  isFinal(error) &&
  Boolean(error.data?.error_code || errorsOf(error).some(({ code }) => code));

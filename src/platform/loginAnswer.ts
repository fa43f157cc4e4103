import type { LoginAnswer } from "./types";

/** A phone hands links over to the app that runs. */
export const loginAnswer: LoginAnswer = { expect() {}, handOver: async () => undefined };

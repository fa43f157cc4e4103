/** Thrown by an endpoint to answer with an error of the product's envelope. */
export class Refusal extends Error {
  constructor(
    readonly status: number,
    readonly code: string,
    readonly data: unknown = null,
    /** What some services tell beside their list of errors. */
    readonly details: Record<string, unknown> = {},
  ) {
    super(code);
  }
}

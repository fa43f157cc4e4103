import type { World } from "./data/world";
import { type Input, readInput, type Shape } from "./input";
import type { UploadedFile } from "./multipart";

export interface Call {
  world: World;
  /** The session token of the caller, "" for a guest. */
  token: string;
  files: UploadedFile[];
}

export type Endpoint = (body: unknown, call: Call) => unknown;

/** The endpoints of one server family: path → handler. */
export type Family = Record<string, Endpoint>;

/** An endpoint that gets its checked input; what it returns is the payload of the answer. */
export function endpoint<S extends Shape, Output>(
  shape: S,
  handle: (input: Input<S>, call: Call) => Output,
): (body: unknown, call: Call) => Output {
  return (body, call) => handle(readInput(shape, body), call);
}

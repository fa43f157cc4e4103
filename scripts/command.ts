import { type ChildProcess, spawn } from "node:child_process";
import { constants, setPriority } from "node:os";

export const expo = `${process.cwd()}/node_modules/expo/bin/cli`;

/**
 * No question, no telemetry and no look for updates in any of Expo's commands. What stands in `.env` is for the product's
 * users: a test build with it would talk to their servers.
 */
const OWN_EXPO = { EXPO_OFFLINE: "1", EXPO_NO_TELEMETRY: "1", EXPO_NO_DOTENV: "1" };

export interface Outcome {
  code: number;
  output: string;
}

export interface RunOptions {
  env?: Record<string, string>;
  cwd?: string;
  /** Leaves the processor to whatever else runs. */
  inBackground?: boolean;
}

/** Runs a Node program to its end and keeps what it printed. */
export function run(args: string[], { env, cwd, inBackground }: RunOptions = {}): Promise<Outcome> {
  const child = spawn(process.execPath, args, {
    cwd,
    env: { ...process.env, ...OWN_EXPO, CI: "1", ...env },
    stdio: ["ignore", "pipe", "pipe"],
  });
  if (inBackground && child.pid) setPriority(child.pid, constants.priority.PRIORITY_LOW);
  return finish(child);
}

export function finish(child: ChildProcess): Promise<Outcome> {
  const printed: Buffer[] = [];
  child.stdout?.on("data", (chunk) => printed.push(chunk));
  child.stderr?.on("data", (chunk) => printed.push(chunk));
  return new Promise((resolve) => {
    child.on("error", (error) => resolve({ code: 1, output: error.message }));
    child.on("close", (code) => resolve({ code: code ?? 1, output: Buffer.concat(printed).toString() }));
  });
}

/** Hands this terminal to a Node program until it ends, and ends with it. */
export function handOver(args: string[], env: Record<string, string> = {}): void {
  const child = spawn(process.execPath, args, { env: { ...process.env, ...OWN_EXPO, ...env }, stdio: "inherit" });
  for (const signal of ["SIGINT", "SIGTERM"] as const) process.on(signal, () => child.kill(signal));
  child.on("exit", (code) => process.exit(code ?? 1));
}

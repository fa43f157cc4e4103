import { type ChildProcess, spawn } from "node:child_process";

/** No question, no telemetry and no look for updates in any of Expo's commands. */
const QUIET_EXPO = { EXPO_OFFLINE: "1", EXPO_NO_TELEMETRY: "1", EXPO_NO_DOTENV: "1" };

export const expo = ["node_modules/expo/bin/cli"];
export const server = ["scripts/run.mjs", "server/main.ts"];

export interface Outcome {
  code: number;
  output: string;
}

/** Runs a Node program to its end and keeps what it printed. */
export function run(args: string[], env: Record<string, string> = {}): Promise<Outcome> {
  return finish(
    spawn(process.execPath, args, {
      env: { ...process.env, ...QUIET_EXPO, CI: "1", ...env },
      stdio: ["ignore", "pipe", "pipe"],
    }),
  );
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

/** Runs Node programs side by side in this terminal. When one ends or the user stops them, all end. */
export function stay(programs: { args: string[]; env?: Record<string, string> }[]): void {
  const children = programs.map(({ args, env }) =>
    spawn(process.execPath, args, { env: { ...process.env, ...QUIET_EXPO, ...env }, stdio: "inherit" }),
  );
  const stop = () => {
    for (const child of children) {
      child.kill();
    }
  };
  for (const signal of ["SIGINT", "SIGTERM"] as const) {
    process.on(signal, stop);
  }
  for (const child of children) {
    child.on("exit", (code) => {
      process.exitCode ||= code ?? 0;
      stop();
    });
  }
}

import { mkdir, readFile, rename, writeFile } from "node:fs/promises";
import { join } from "node:path";
import { Worker } from "node:worker_threads";

const SOURCE = "server/pictures/worker.ts";
const CACHE = "node_modules/.cache/pictures";
const PAINTERS = 2;

interface Job {
  name: string;
  done(photo: Uint8Array): void;
}

/** The drawing program, and the folder for what this version of it has drawn. */
async function loadProgram() {
  const { build } = await import("esbuild");
  const { outputFiles } = await build({ entryPoints: [SOURCE], bundle: true, platform: "node", write: false });
  const [{ text, hash } = { text: "", hash: "" }] = outputFiles;
  const folder = join(CACHE, hash.replace(/\W/g, ""));
  await mkdir(folder, { recursive: true });
  return { text, folder };
}

/** Draws the photos of cars beside the server's own thread. Each is drawn once and kept for later starts. */
export function createStudio() {
  const photos = new Map<string, Promise<Uint8Array>>();
  const waiting: Job[] = [];
  const idle: Worker[] = [];
  let program: ReturnType<typeof loadProgram> | undefined;
  let hired = 0;

  function work(text: string) {
    while (hired < PAINTERS && waiting.length > idle.length) {
      hired += 1;
      const worker = new Worker(text, { eval: true });
      worker.unref();
      idle.push(worker);
    }
    while (idle.length > 0 && waiting.length > 0) {
      const worker = idle.pop();
      const job = waiting.shift();
      worker?.once("message", (photo: Uint8Array) => {
        job?.done(photo);
        idle.push(worker);
        work(text);
      });
      worker?.postMessage(job?.name);
    }
  }

  async function findOrDraw(name: string): Promise<Uint8Array> {
    program ??= loadProgram();
    const { text, folder } = await program;
    const path = join(folder, `${name}.png`);
    const kept = await readFile(path).catch(() => undefined);
    if (kept) return kept;
    const photo = await new Promise<Uint8Array>((done) => {
      waiting.push({ name, done });
      work(text);
    });
    // Another server may look for the same photo: it must never find half a file.
    const draft = `${path}.${process.pid}`;
    await writeFile(draft, photo);
    await rename(draft, path);
    return photo;
  }

  function order(name: string): Promise<Uint8Array> {
    const photo = photos.get(name) ?? findOrDraw(name);
    photos.set(name, photo);
    return photo;
  }

  return {
    /** A photo that somebody waits for goes before all others. */
    drawPhoto(name: string): Promise<Uint8Array> {
      const place = waiting.findIndex((job) => job.name === name);
      if (place > 0) waiting.unshift(...waiting.splice(place, 1));
      return order(name);
    },
    /** Draws photos before anybody asks for them. */
    async prepare(names: Iterable<string>) {
      for (const name of names) await order(name);
    },
  };
}

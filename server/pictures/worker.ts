import { parentPort } from "node:worker_threads";
import { drawPhoto } from "./photo";

parentPort?.on("message", async (name: string) => {
  parentPort?.postMessage(await drawPhoto(name));
});

import { parentPort } from "node:worker_threads";
import { drawPicture } from "./cover";

parentPort?.on("message", async (name: string) => {
  parentPort?.postMessage(await drawPicture(name));
});

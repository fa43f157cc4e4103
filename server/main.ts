import { resolve } from "node:path";
import { printCode, startStand } from "./start";

const DEFAULT_PORT = 8080;

const folder = resolve(process.argv[2] ?? process.env.APP_FOLDER ?? "dist/web");
const { address } = await startStand({
  folder,
  port: Number(process.env.PORT || DEFAULT_PORT),
  sendText: printCode,
});
console.log(`The app is at ${address}`);

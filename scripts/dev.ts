import { printCode, startStand } from "../server/start";
import { expo, handOver } from "./command";
import { WEB_APP } from "./webApp";

const { address } = await startStand({
  folder: WEB_APP,
  port: Number(process.env.PORT || 8080),
  sendText: printCode,
});
console.log(`The stand-in server is at ${address}`);
handOver([expo, "start", "--web"], { EXPO_PUBLIC_STAND: address });

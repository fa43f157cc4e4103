import { printCode, startStand } from "../server/start";
import { expo, handOver } from "./command";
import { WEB_APP } from "./webApp";

const { address } = await startStand({
  folder: WEB_APP,
  port: Number(process.env.PORT || 8080),
  sendText: printCode,
});
console.log(`The stand-in server is at ${address}`);
// Beside a running `npm start` the server has taken the port that Expo would.
const port = String(Number(new URL(address).port) + 1);
handOver([expo, "start", "--web", "--port", port], { EXPO_PUBLIC_STAND: address });

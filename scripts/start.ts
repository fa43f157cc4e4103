import { buildWeb } from "./webApp";

console.log("Preparing the web app: the first time takes a minute ...");
console.log(await buildWeb());
await import("../server/main");

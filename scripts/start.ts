import { buildWeb } from "./webApp";

console.log("Looking whether the web app must be built: the first time takes a minute ...");
console.log(await buildWeb());
await import("../server/main");

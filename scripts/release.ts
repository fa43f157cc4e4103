import { buildWeb, RELEASE } from "./webApp";

console.log(await buildWeb(RELEASE));

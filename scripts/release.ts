import { readPolicy } from "./policy";
import { buildWeb, RELEASE } from "./webApp";

console.log(await buildWeb(RELEASE));
console.log(`Content-Security-Policy: ${await readPolicy(RELEASE.target)}`);

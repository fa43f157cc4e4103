import { buildPhones } from "./phoneApp";

console.log(await buildPhones());

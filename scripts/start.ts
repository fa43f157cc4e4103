import { server, stay } from "./command";
import { buildWebApp } from "./webApp";

console.log("Building the web app (the first time takes a minute) ...");
console.log(await buildWebApp());
stay([{ args: server }]);

import { readFile } from "node:fs/promises";
import { loadProjectEnv } from "@expo/env";
import { listUnset } from "../buildType";
import { buildWeb, RELEASE } from "./webApp";

loadProjectEnv(".", { mode: "production", silent: true });
const unset = listUnset(await readFile("src/platform/productSettings.ts", "utf8"));
if (unset.length > 0) console.log(`Left at their defaults: ${unset.join(", ")}`);

console.log(await buildWeb(RELEASE));

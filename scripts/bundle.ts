import { expo, handOver } from "./command";

handOver([expo, "export", "--platform", "android", "--platform", "ios", "--output-dir", "dist/phone"]);

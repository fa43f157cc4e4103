import { expo, stay } from "./command";

stay([{ args: [...expo, "export", "--platform", "android", "--platform", "ios", "--output-dir", "dist/phone"] }]);

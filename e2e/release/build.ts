import { buildWeb, TESTED_RELEASE } from "../../scripts/webApp";
import { test } from "../harness";

test("the web app is built as its users get it", async () => {
  test.setTimeout(10 * 60 * 1000);
  await buildWeb(TESTED_RELEASE);
});

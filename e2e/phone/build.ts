import { buildPhones } from "../../scripts/phoneApp";
import { test } from "../harness";

test("the phones' scripts are built", async () => {
  test.setTimeout(10 * 60 * 1000);
  await buildPhones();
});

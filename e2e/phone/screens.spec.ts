import { join } from "node:path";
import { CAR, test } from "./harness";
import { MODELS } from "./models";
import { TOURS } from "./screens";

/** Where pictures of all screens are wanted. */
const FOLDER = process.env.SCREENS;

for (const [title, { user, screens }] of Object.entries(TOURS)) {
  for (const index of [0, 1]) {
    test(`${title} keeps clear of bars and edges, on phone ${index + 1}`, async ({ os, playwright, stand, start }) => {
      const [model, size] = Object.entries(MODELS[os])[index];
      const browser = FOLDER ? await playwright.chromium.launch() : undefined;
      const page = await browser?.newPage();
      const phone = await start({ model: size });
      await phone.sees(CAR);
      if (user) await phone.enter(stand, user);
      for (const [name, open] of Object.entries(screens)) {
        await phone.run(({ Navigation }) => Navigation.navigate.uncover("searchStack"));
        await phone.untilStill();
        await open(phone);
        await phone.isAt(name.replace(/\..*/, ""));
        await phone.untilStill();
        if (page && FOLDER) await phone.picture(page, join(FOLDER, `${os}, ${model}`, `${name}.png`));
      }
      await browser?.close();
    });
  }
}

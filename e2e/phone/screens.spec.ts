import { join } from "node:path";
import type { Page } from "@playwright/test";
import { TOOLS_SET_DEMO_MODE } from "@/modules/tools/types";
import { findFaults } from "./faults";
import { CAR, expect, type Phone, test } from "./harness";
import { MODELS } from "./models";
import { TOURS } from "./screens";

/** Where pictures of all screens are wanted. */
const FOLDER = process.env.SCREENS;

/**
 * As "debug" a control goes by the name that screen readers read. Without an app for PDFs, Android stays at their screen.
 * What a link starts shows nothing on its own.
 */
const QUIET = {
  answers: {
    "ExpoApplication.applicationId": "ru.velora.app.debug",
    "ExpoIntentLauncher.startActivity": () => Promise.reject(new Error("No activity found")),
  },
  link: "velora://velora.example/app/main",
};

/** Where a screen may have been left open by the one before. */
const STACKS = ["searchStack", "favoritesStack", "chatStack", "profileStack"];

/** What is done on each screen, where that changes anything; by the end of the picture's name. */
const FACES: Record<string, (phone: Phone) => boolean> = {
  "": () => true,
  ", end": (phone) => phone.scrollToEnds(),
  ", keyboard": (phone) => phone.touchLastField(),
};

for (const [title, { user, screens }] of Object.entries(TOURS)) {
  for (const index of FOLDER ? [0, 1, 2, 3] : [0, 1]) {
    test(`${title} can be read and reached on phone ${index + 1}`, async ({ os, playwright, stand, start }) => {
      const models = Object.entries(MODELS[os]);
      test.skip(index >= models.length);
      const [model, size] = models[index];
      const phone = await start({ ...QUIET, model: size });
      await phone.sees(CAR);
      // Else iPhones would leave out what only some users see there.
      await phone.dispatch(TOOLS_SET_DEMO_MODE, { isEnabled: false });
      await phone.untilStill();
      if (user) await phone.enter(stand, user);

      const browser = FOLDER ? await playwright.chromium.launch() : undefined;
      const page: Page | undefined = await browser?.newPage();
      const faults = new Set<string>();
      for (const [name, open] of Object.entries(screens)) {
        await phone.run(async ({ Navigation: { navigate } }, stacks) => {
          await navigate.uncover("searchStack");
          for (const stack of stacks) await navigate.popToRoot(stack);
        }, STACKS);
        await phone.untilStill();
        await stand.dropRules();
        await open(phone, stand);
        await phone.isAt(name.replace(/\..*/, ""));
        await phone.untilStill();
        for (const [face, change] of Object.entries(FACES)) {
          if (!change(phone)) continue;
          await phone.untilStill();
          for (const fault of findFaults(phone.shown())) faults.add(`${name}: ${fault}`);
          if (page) await phone.picture(page, join(FOLDER ?? "", `${os}, ${model}`, `${name}${face}.png`));
        }
      }
      await browser?.close();
      expect([...faults]).toEqual([]);
    });
  }
}

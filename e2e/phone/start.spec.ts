import { CAR, expect, test } from "./harness";

test("a touch on a car opens it, and the way back leads home", async ({ os, start }) => {
  const phone = await start();
  // Later it would be too late: the system takes its launch screen away from whatever is drawn first.
  expect(phone.given("ExpoSplashScreen.preventAutoHideAsync")).toHaveLength(1);
  await phone.sees(CAR);
  await phone.untilCalled("ExpoSplashScreen.hide");
  expect(phone.given("ExpoImage.configureCache")).toHaveLength(os === "ios" ? 1 : 0);
  await phone.touch(CAR);
  await phone.isAt("infocar");
  await phone.sees("infocar_autoCard_name");
  phone.goBack();
  await phone.isAt("search");
});

test("who opens the app by a link sees nothing but its screen", async ({ start }) => {
  const seen: boolean[] = [];
  const look = () => void seen.push(...["Новости и предложения", CAR].map((text) => phone.shows(text)));
  const phone = await start({
    link: "velora://velora.example/news",
    answers: { "ExpoSplashScreen.hide": look },
  });
  await phone.untilCalled("ExpoSplashScreen.hide");
  expect(seen).toEqual([true, false]);
});

test("a link and a tapped push lead to their screens", async ({ start }) => {
  const phone = await start();
  await phone.sees(CAR);
  phone.openLink("velora://velora.example/news");
  await phone.isAt("news");

  await expect.poll(() => phone.run(({ Firebase }) => Firebase.messaging.isBackgroundState)).toBe(true);
  phone.tapPush({ topic_key: "42", seq: "7" });
  await phone.isAt("chat");
});

test("the next start finds the user signed in and what he saw, also without a server", async ({ start, stand }) => {
  const phone = await start();
  await phone.sees(CAR);
  await phone.sees("Автокредит");
  await phone.signIn(stand);
  phone.close();

  await stand.rule({ path: "/", cut: true });
  const next = await start({ memory: phone.memory, link: "velora://velora.example/wallet" });
  await next.sees("Автокредит");
  await next.isAt("wallet");
  expect(await next.isSignedIn()).toBe(true);
});

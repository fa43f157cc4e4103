import { splash } from "@/platform/splash";
import { SplashScreen } from "@/services/SplashScreen";

jest.mock("@/platform/splash", () => ({ splash: { hide: jest.fn() } }));

test("hides the launch screen once for each arming", () => {
  expect(SplashScreen.status()).toBe(true);
  SplashScreen.hide();
  SplashScreen.hide();
  expect(SplashScreen.status()).toBe(false);
  expect(splash.hide).toHaveBeenCalledTimes(1);
  SplashScreen.rebootOptions();
  SplashScreen.hide();
  expect(splash.hide).toHaveBeenCalledTimes(2);
});

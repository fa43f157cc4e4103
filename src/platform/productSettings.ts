import { webHost } from "./webHost";

/**
 * The hosts, contacts and keys of the product that a build may set. The bundler writes them in place, which it does only
 * for names spelt out like this.
 */
export const productSettings = {
  /** The development stands live under this domain. */
  developmentDomain: process.env.EXPO_PUBLIC_DEVELOPMENT_DOMAIN || "velora.test",
  apiHost: process.env.EXPO_PUBLIC_API_HOST || `api.${webHost}`,
  stagingApiHost: process.env.EXPO_PUBLIC_STAGING_API_HOST || `staging-api.${webHost}`,

  /** The pages of this very app in the stores. */
  appStore: process.env.EXPO_PUBLIC_APP_STORE || `https://${webHost}/ios`,
  playStore: process.env.EXPO_PUBLIC_PLAY_STORE || "https://play.google.com/store/apps/details?id=ru.velora.app",

  bankHost: process.env.EXPO_PUBLIC_BANK_HOST || "kavo.example",
  bankPackage: process.env.EXPO_PUBLIC_BANK_PACKAGE || "example.kavo.bank",
  bankAppStore: process.env.EXPO_PUBLIC_BANK_APP_STORE || "https://kavo.example/ios",

  /** The project behind push messages, as a JSON text: see the options of the Firebase service. */
  backendProject: process.env.EXPO_PUBLIC_BACKEND_PROJECT || "{}",

  phoneSupport: process.env.EXPO_PUBLIC_PHONE_SUPPORT || "+78000000001",
  phoneSupportSecondCall: process.env.EXPO_PUBLIC_PHONE_SUPPORT_SECOND_CALL || "+78000000002",
  rentPhoneSupport: process.env.EXPO_PUBLIC_RENT_PHONE_SUPPORT || "+78000000003",
  supportEmail: process.env.EXPO_PUBLIC_SUPPORT_EMAIL || `support@${webHost}`,
  /** The secret end of the address that takes the users' feedback. */
  feedbackHook: process.env.EXPO_PUBLIC_FEEDBACK_HOOK || "",

  /** Both are the public key for tests, which lets everyone through, until a build sets its own. */
  recaptchaSiteKey: process.env.EXPO_PUBLIC_RECAPTCHA_SITE_KEY || "6LeIxAcTAAAAAJcZVRqyHh71UMIEGNnQ_MXiZKhI",
  recaptchaProdKey: process.env.EXPO_PUBLIC_RECAPTCHA_PROD_KEY || "6LeIxAcTAAAAAJcZVRqyHh71UMIEGNnQ_MXiZKhI",
};

import type { Device } from "./types";

// What a build can set through environment variables. The bundler inlines them, but only where a name is written out in
// full, as here.

/** Whether this bundle is made for the product's users. On phones the app's id tells it, too. */
export const isProduction = process.env.EXPO_PUBLIC_BUILD === "prod";

/** The host of the product's web site. Links to it open in the app. */
export const webHost = process.env.EXPO_PUBLIC_WEB_HOST || "velora.example";

export const buildSettings: Device["build"] = {
  BUILD_TYPE: process.env.EXPO_PUBLIC_BUILD_TYPE ?? "",
  UTM_STORE: process.env.EXPO_PUBLIC_UTM_STORE ?? "",
  CRASH_DSN: process.env.EXPO_PUBLIC_CRASH_DSN ?? "",
};

/** The stand-in server answers for the API, too, unless the build names a real one. */
export function serverAt(stand: string): Device["server"] {
  if (!stand || process.env.EXPO_PUBLIC_API_HOST || process.env.EXPO_PUBLIC_STAGING_API_HOST) return undefined;
  const { protocol, host } = new URL(stand);
  return { scheme: protocol.replace(":", ""), host };
}

/** The hosts, contacts and keys of the product. */
export const productSettings = {
  /** The domain of the test servers. */
  developmentDomain: process.env.EXPO_PUBLIC_DEVELOPMENT_DOMAIN || "velora.test",
  apiHost: process.env.EXPO_PUBLIC_API_HOST || `api.${webHost}`,
  stagingApiHost: process.env.EXPO_PUBLIC_STAGING_API_HOST || `staging-api.${webHost}`,

  /** Where the stores offer this app. */
  appStore: process.env.EXPO_PUBLIC_APP_STORE || `https://${webHost}/ios`,
  playStore: process.env.EXPO_PUBLIC_PLAY_STORE || "https://play.google.com/store/apps/details?id=ru.velora.app",

  /** Where payments are tried out. */
  paymentSandboxHost: process.env.EXPO_PUBLIC_PAYMENT_SANDBOX_HOST || `sandbox.${webHost}`,
  /** Where the bills that come in chats are paid. */
  billHost: process.env.EXPO_PUBLIC_BILL_HOST || `bills.${webHost}`,
  /** What the product's pages get on Android in place of the permanent token: 36 characters, as in a UUID. */
  visitorToken: process.env.EXPO_PUBLIC_VISITOR_TOKEN || "00000000-0000-4000-8000-000000000000",

  bankHost: process.env.EXPO_PUBLIC_BANK_HOST || "kavo.example",
  bankPackage: process.env.EXPO_PUBLIC_BANK_PACKAGE || "example.kavo.bank",
  bankAppStore: process.env.EXPO_PUBLIC_BANK_APP_STORE || "https://kavo.example/ios",

  /** Where users sign in to the identity service in a browser. */
  identityPage: process.env.EXPO_PUBLIC_IDENTITY_PAGE || "https://id.kavo.example/authorize",

  /** The project that sends push messages, as JSON: see the options of the Firebase service. */
  backendProject: process.env.EXPO_PUBLIC_BACKEND_PROJECT || "{}",

  phoneSupport: process.env.EXPO_PUBLIC_PHONE_SUPPORT || "+78000000001",
  phoneSupportSecondCall: process.env.EXPO_PUBLIC_PHONE_SUPPORT_SECOND_CALL || "+78000000002",
  rentPhoneSupport: process.env.EXPO_PUBLIC_RENT_PHONE_SUPPORT || "+78000000003",
  supportEmail: process.env.EXPO_PUBLIC_SUPPORT_EMAIL || `support@${webHost}`,
  /** The secret last part of the webhook's address that receives the users' feedback. */
  feedbackHook: process.env.EXPO_PUBLIC_FEEDBACK_HOOK || "",

  /** Unless a build sets its own keys, both are the public test key, which lets everyone pass. */
  recaptchaSiteKey: process.env.EXPO_PUBLIC_RECAPTCHA_SITE_KEY || "6LeIxAcTAAAAAJcZVRqyHh71UMIEGNnQ_MXiZKhI",
  recaptchaProdKey: process.env.EXPO_PUBLIC_RECAPTCHA_PROD_KEY || "6LeIxAcTAAAAAJcZVRqyHh71UMIEGNnQ_MXiZKhI",
};

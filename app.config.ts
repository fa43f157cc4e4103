import { existsSync } from "node:fs";
import type { ConfigContext, ExpoConfig } from "expo/config";
import { appIdOf, readBuildType } from "./buildType";

/** The project that sends push messages to Android. Without this file an Android build gets none. */
const PUSH_PROJECT = "./google-services.json";

/** A phone without this app gets no push messages. */
const GOOGLE_SERVICES = "com.google.android.gms";

const withoutHost: [string, object] = [
  "./plugins/withRefusal",
  { reason: "A production build needs the product's hosts: write EXPO_PUBLIC_WEB_HOST and the others into .env" },
];

/** What users give to the product's servers, as the App Store has it told. No one else gets any of it. */
const COLLECTED = {
  AppFunctionality: [
    "Name",
    "EmailAddress",
    "PhoneNumber",
    "PhysicalAddress",
    "CreditInfo",
    "OtherFinancialInfo",
    "PhotosorVideos",
    "OtherUserContent",
    "PurchaseHistory",
    "OtherDataTypes",
  ],
  Analytics: ["SearchHistory", "UserID", "DeviceID", "ProductInteraction"],
};
const collectedTypes = Object.entries(COLLECTED).flatMap(([purpose, types]) =>
  types.map((type) => ({
    NSPrivacyCollectedDataType: `NSPrivacyCollectedDataType${type}`,
    NSPrivacyCollectedDataTypeLinked: true,
    NSPrivacyCollectedDataTypeTracking: false,
    NSPrivacyCollectedDataTypePurposes: [...new Set([purpose, "AppFunctionality"])].map(
      (name) => `NSPrivacyCollectedDataTypePurpose${name}`,
    ),
  })),
);

export default function config({ config: { name = "", slug = "", ...rest } }: ConfigContext): ExpoConfig {
  const { BUILD_NUMBER: number = "1", ...env } = process.env;
  const build = readBuildType();
  const id = appIdOf(build);
  const webHost = env.EXPO_PUBLIC_WEB_HOST || "velora.example";
  const domains = [
    env.EXPO_PUBLIC_API_HOST || `api.${webHost}`,
    env.EXPO_PUBLIC_STAGING_API_HOST || `staging-api.${webHost}`,
  ];
  const store = env.EXPO_PUBLIC_UTM_STORE || "Velora";
  const testDomain = env.EXPO_PUBLIC_DEVELOPMENT_DOMAIN || "velora.test";
  const withTestServers: [string, object] = ["./plugins/withTestServers", { domain: testDomain }];
  return {
    ...rest,
    name,
    slug,
    android: {
      ...rest.android,
      package: id,
      versionCode: Number(number),
      // Stores refuse apps that install others. An app from the product's own site updates itself.
      permissions: store === "Velora" ? ["android.permission.REQUEST_INSTALL_PACKAGES"] : [],
      intentFilters: [
        {
          action: "VIEW",
          autoVerify: true,
          category: ["BROWSABLE", "DEFAULT"],
          data: [{ scheme: "https", host: webHost }],
        },
      ],
      ...(existsSync(PUSH_PROJECT) && { googleServicesFile: PUSH_PROJECT }),
    },
    ios: {
      ...rest.ios,
      bundleIdentifier: id,
      buildNumber: number,
      associatedDomains: [`applinks:${webHost}`],
      privacyManifests: { NSPrivacyTracking: false, NSPrivacyCollectedDataTypes: collectedTypes },
    },
    plugins: [
      ...(rest.plugins ?? []),
      ["./plugins/withPinnedCertificates", { domains, isRequired: build === "prod" }],
      build === "prod" ? "./plugins/withUnsetNamed" : withTestServers,
      ...(build === "prod" && !env.EXPO_PUBLIC_WEB_HOST ? [withoutHost] : []),
      ["./plugins/withVisibleApps", { ids: [env.EXPO_PUBLIC_BANK_PACKAGE || "example.kavo.bank", GOOGLE_SERVICES] }],
    ],
  };
}

import { existsSync } from "node:fs";
import type { ConfigContext, ExpoConfig } from "expo/config";
import { readBuildType } from "./buildType";

/** The project that sends push messages to Android. Without this file an Android build gets none. */
const PUSH_PROJECT = "./google-services.json";

export default function config({ config: { name = "", slug = "", ...rest } }: ConfigContext): ExpoConfig {
  const { BUILD_NUMBER: number = "1", ...env } = process.env;
  const build = readBuildType();
  // The app tells its build type from its id, so that builds of every type can stand side by side on one phone.
  const id = build === "prod" ? "ru.velora.app" : `ru.velora.app.${build}`;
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
    ios: { ...rest.ios, bundleIdentifier: id, buildNumber: number, associatedDomains: [`applinks:${webHost}`] },
    plugins: [
      ...(rest.plugins ?? []),
      ["./plugins/withPinnedCertificates", { domains, isRequired: build === "prod" }],
      ...(build === "prod" ? [] : [withTestServers]),
      ["./plugins/withBankApp", { id: env.EXPO_PUBLIC_BANK_PACKAGE || "example.kavo.bank" }],
    ],
  };
}

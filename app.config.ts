import type { ConfigContext, ExpoConfig } from "expo/config";

/** The app tells its build type from its id, so that builds of every type can stand side by side on one phone. */
const SUFFIXES: Record<string, string> = {
  prod: "",
  staging: ".staging",
  debug: ".debug",
  autotesting: ".autotesting",
};

export default function config({ config: { name = "", slug = "", ...rest } }: ConfigContext): ExpoConfig {
  const suffix = SUFFIXES[process.env.EXPO_PUBLIC_BUILD || "debug"] ?? SUFFIXES.debug;
  const id = `ru.velora.app${suffix}`;
  const domains = [process.env.EXPO_PUBLIC_WEB_HOST || "velora.example"];
  return {
    ...rest,
    name,
    slug,
    android: { ...rest.android, package: id },
    ios: { ...rest.ios, bundleIdentifier: id },
    plugins: [...(rest.plugins ?? []), ["./plugins/withPinnedCertificates", { domains }]],
  };
}

/** @jest-environment node */
import { execFile } from "node:child_process";
import { copyFile, mkdir, mkdtemp, readFile, rm, symlink, writeFile } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { promisify } from "node:util";
import { compileModsAsync } from "expo/config-plugins";
import readConfig from "../app.config";
import { expo, run } from "../scripts/command";
import withPinnedCertificates from "./withPinnedCertificates";

/** That of an authority, and that of a server. */
const CERTIFICATES = {
  authority:
    "MIIBbTCCAROgAwIBAgIUVj5m9PrQWWGAYXTwWrsmNK0g+MgwCgYIKoZIzj0EAwIwDDEKMAgGA1UEAwwBYTAeFw0yNzAxMDEwOTI4MjlaFw0zNj" +
    "EyMjkwOTI4MjlaMAwxCjAIBgNVBAMMAWEwWTATBgcqhkjOPQIBBggqhkjOPQMBBwNCAATxZ50BYv5QJyTuUVxyCY4eyEkK3Pv5zv/dEeuqezyd" +
    "3iozlLTmEcTosqZEECDjkmSlvPNydHK2iXVm3c5r2KmAo1MwUTAdBgNVHQ4EFgQUhuRjK6uzmSdyROlW5kqvbx5/MsAwHwYDVR0jBBgwFoAUhu" +
    "RjK6uzmSdyROlW5kqvbx5/MsAwDwYDVR0TAQH/BAUwAwEB/zAKBggqhkjOPQQDAgNIADBFAiEAqB454hAiCoyz+qzXT9wVVJCCcyhxKKjY1i7s" +
    "7e/Yo6sCIAnSv4XCa4UJaEG2wP4P/unDmLrE/f2MXahSLMIRUV9x",
  server:
    "MIIBbTCCARKgAwIBAgIUR456q0dmq4Im7e8nfW9HBeNo+cswCgYIKoZIzj0EAwIwDDEKMAgGA1UEAwwBYjAgFw0yNzAxMDIwNTExMTdaGA8yMTI2" +
    "MTIwOTA1MTExN1owDDEKMAgGA1UEAwwBYjBZMBMGByqGSM49AgEGCCqGSM49AwEHA0IABEy6fml2lXWxruMqOfc4pYYKcA9PSiCSqYYCSXjhI1Yn" +
    "eb7dwkP//3yqd+fWo6+18MDoVg6wITCFl2p72FY5YaijUDBOMB0GA1UdDgQWBBTKblR/LeJBvdaZ+6K2LLUuKMfhSzAfBgNVHSMEGDAWgBTKblR/" +
    "LeJBvdaZ+6K2LLUuKMfhSzAMBgNVHRMBAf8EAjAAMAoGCCqGSM49BAMCA0kAMEYCIQD1Ucc2zh9rgJPQrxrSYX8+d5EwAyTAHXGgET+KUotrRgIh" +
    "AJM5DQOtIoSszwuGl2r/5RJyTZj9HnTddpmIy11CZHBn",
};

const ROOT = join(__dirname, "..");

/** A project of its own: what it needs beside the native projects leads back to this one. */
async function makeProject(certificates: (keyof typeof CERTIFICATES)[]): Promise<string> {
  const folder = await mkdtemp(join(tmpdir(), "velora-native-"));
  await copyFile(join(ROOT, "package.json"), join(folder, "package.json"));
  for (const name of ["app.config.ts", "app.json", "buildType.js", "node_modules", "plugins", "src"])
    await symlink(join(ROOT, name), join(folder, name));
  await mkdir(join(folder, "certificates"));
  for (const name of certificates)
    await writeFile(join(folder, `certificates/${name}.cer`), Buffer.from(CERTIFICATES[name], "base64"));
  return folder;
}

test("an app for the stores has what they and the systems ask for, and no right that nothing needs", async () => {
  const folder = await makeProject(["authority"]);
  const prebuild = async (webHost: string) => {
    const env: NodeJS.ProcessEnv = { ...process.env, EXPO_OFFLINE: "1", CI: "1", NODE_ENV: "production" };
    // The commands that run these tests have it.
    delete env.EXPO_NO_DOTENV;
    const settings = ["BUILD=prod", "UTM_STORE=GooglePlay", `WEB_HOST=${webHost}`];
    await writeFile(join(folder, ".env"), settings.map((setting) => `EXPO_PUBLIC_${setting}`).join("\n"));
    const args = ["node_modules/expo/bin/cli", "prebuild", "--no-install"];
    return promisify(execFile)(process.execPath, args, { cwd: folder, env });
  };
  const read = (file: string) => readFile(join(folder, file), "utf8");
  try {
    await expect(prebuild("")).rejects.toThrow("EXPO_PUBLIC_WEB_HOST");
    const { stderr } = await prebuild("velora.site");
    expect(stderr).toMatch(/defaults.*EXPO_PUBLIC_PHONE_SUPPORT/);
    expect(stderr).not.toContain("EXPO_PUBLIC_WEB_HOST");

    // The project's own commands make test builds all the same.
    const { output } = await run([expo, "config", "--json"], { cwd: folder });
    expect(output).toContain('"package":"ru.velora.app.debug"');

    const manifest = await read("android/app/src/main/AndroidManifest.xml");
    const rights = [...manifest.matchAll(/<uses-permission (?!.*"remove").*?\.(\w+)"/g)].map(([, right]) => right);
    expect(rights.sort()).toEqual(["AD_ID", "INTERNET", "VIBRATE", "WRITE_EXTERNAL_STORAGE"]);
    for (const part of [
      '<package android:name="example.kavo.bank"/>',
      '<package android:name="com.google.android.gms"/>',
      '<uses-feature android:name="android.hardware.camera" android:required="false"/>',
      '<intent-filter android:autoVerify="true"',
      '<data android:scheme="https" android:host="velora.site"/>',
      '"android.window.PROPERTY_COMPAT_ALLOW_RESTRICTED_RESIZABILITY" android:value="true"',
    ])
      expect(manifest).toContain(part);
    expect(await read("android/app/src/main/res/values/styles.xml")).toContain('name="colorAccent"');

    const delegate = await read("ios/Velora/AppDelegate.swift");
    expect(delegate).toContain("ExpoReactNativeFactoryProvider");
    expect(delegate).not.toContain("UIWindow(");
    expect(delegate).toContain("supportedInterfaceOrientationsFor");
    const info = await read("ios/Velora/Info.plist");
    expect(info).toContain("<string>EXExpoAppSceneDelegate</string>");
    // Else the store calls the app English, and so may be the system's menus and pickers.
    expect(info).toMatch(/<key>CFBundleLocalizations<\/key>\s*<array>\s*<string>ru</);
    expect(info).toMatch(/<key>ITSAppUsesNonExemptEncryption<\/key>\s*<false\/>/);
    expect(await read("ios/Velora/PrivacyInfo.xcprivacy")).toContain("NSPrivacyCollectedDataTypePhoneNumber");
  } finally {
    await rm(folder, { recursive: true, force: true });
  }
});

const readFor = (settings: Record<string, string>) => {
  jest.replaceProperty(process, "env", { ...process.env, ...settings });
  return readConfig({ config: {}, projectRoot: "", staticConfigPath: null, packageJsonPath: null });
};

test("only an app that comes from no store may install its updates", () => {
  const mayInstall = (store: string) => readFor({ EXPO_PUBLIC_UTM_STORE: store }).android?.permissions?.length === 1;
  expect(["", "Velora", "GooglePlay"].map(mayInstall)).toEqual([true, true, false]);
  jest.restoreAllMocks();
});

test("only test builds talk to servers without a certificate", () => {
  const isOpen = (build: string) =>
    JSON.stringify(readFor({ EXPO_PUBLIC_BUILD: build }).plugins).includes("TestServers");
  expect(["staging", "prod"].map(isOpen)).toEqual([true, false]);
  jest.restoreAllMocks();
});

test("each type of build has an id of its own; a misspelt one is refused", () => {
  const readId = (build: string) => readFor({ EXPO_PUBLIC_BUILD: build }).android?.package;
  expect(["", "staging", "prod"].map(readId)).toEqual([
    "ru.velora.app.debug",
    "ru.velora.app.staging",
    "ru.velora.app",
  ]);
  expect(() => readId("production")).toThrow('EXPO_PUBLIC_BUILD is "production"');
  const readInXcode = (id: string) => readFor({ EXPO_PUBLIC_BUILD: "prod", PRODUCT_BUNDLE_IDENTIFIER: id });
  readInXcode("ru.velora.app");
  readInXcode("org.cocoapods.Expo");
  expect(() => readInXcode("ru.velora.app.debug")).toThrow(".env");
  jest.restoreAllMocks();
});

test("a production build pins every API host by its authority, else by its own certificate, and fails without one", async () => {
  const projectRoot = await mkdtemp(join(tmpdir(), "velora-pins-"));
  const build = async () => {
    const config = { name: "a", slug: "a", ios: { bundleIdentifier: "a.b" }, _internal: { projectRoot } };
    const domains = ["api.velora.example", "staging-api.velora.example"];
    const pinned = withPinnedCertificates(config, { domains, isRequired: true });
    const { ios } = await compileModsAsync(pinned, { projectRoot, introspect: true, platforms: ["ios"] });
    return ios?.infoPlist?.NSAppTransportSecurity;
  };
  try {
    await expect(build()).rejects.toThrow("certificates/*.cer");
    await mkdir(join(projectRoot, "certificates"));
    // iOS would ask for both at once, and refuse the server's next one.
    for (const [kind, key] of [
      ["server", "NSPinnedLeafIdentities"],
      ["authority", "NSPinnedCAIdentities"],
    ] as const) {
      await writeFile(join(projectRoot, `certificates/${kind}.cer`), Buffer.from(CERTIFICATES[kind], "base64"));
      const rule = {
        NSIncludesSubdomains: true,
        [key]: [{ "SPKI-SHA256-BASE64": expect.stringMatching(/^.{43}=$/) }],
      };
      expect(await build()).toEqual(
        expect.objectContaining({
          NSPinnedDomains: { "api.velora.example": rule, "staging-api.velora.example": rule },
        }),
      );
    }
  } finally {
    await rm(projectRoot, { recursive: true, force: true });
  }
});

/** @jest-environment node */
import { execFile } from "node:child_process";
import { mkdir, mkdtemp, rm, writeFile } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { promisify } from "node:util";
import { compileModsAsync } from "expo/config-plugins";
import readConfig from "../app.config";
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

test("the Android app asks for no right that nothing needs, sees the bank's app, and opens the site's links", async () => {
  const env: NodeJS.ProcessEnv = {
    ...process.env,
    EXPO_OFFLINE: "1",
    CI: "1",
    NODE_ENV: "development",
    EXPO_PUBLIC_BUILD: "",
  };
  const args = ["node_modules/expo/bin/cli", "config", "--type", "introspect", "--json"];
  const { stdout } = await promisify(execFile)(process.execPath, args, { env, maxBuffer: 1e8 });
  const { manifest } = JSON.parse(stdout)._internal.modResults.android.manifest;
  const rights: { $: Record<string, string> }[] = manifest["uses-permission"];
  const kept = rights
    .filter(({ $ }) => $["tools:node"] !== "remove")
    .map(({ $ }) => $["android:name"].split(".").at(-1));
  expect(kept.sort()).toEqual(["AD_ID", "INTERNET", "REQUEST_INSTALL_PACKAGES", "VIBRATE", "WRITE_EXTERNAL_STORAGE"]);
  expect(JSON.stringify(manifest.queries)).toContain('"package":[{"$":{"android:name":"example.kavo.bank"}}]');
  const [activity] = manifest.application[0].activity;
  const filters: { $?: object; data?: { $: object }[] }[] = activity["intent-filter"];
  expect(filters).toContainEqual(
    expect.objectContaining({
      $: expect.objectContaining({ "android:autoVerify": "true" }),
      data: [{ $: { "android:scheme": "https", "android:host": "velora.example" } }],
    }),
  );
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
  jest.restoreAllMocks();
});

test("a production build pins every API host by what each certificate is, and fails without one", async () => {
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
    const file = join(projectRoot, "certificates", "api.cer");
    for (const [kind, key] of [
      ["authority", "NSPinnedCAIdentities"],
      ["server", "NSPinnedLeafIdentities"],
    ] as const) {
      await writeFile(file, Buffer.from(CERTIFICATES[kind], "base64"));
      const rule = {
        NSIncludesSubdomains: true,
        [key]: [{ "SPKI-SHA256-BASE64": expect.stringMatching(/^.{43}=$/) }],
      };
      expect(await build()).toMatchObject({
        NSPinnedDomains: { "api.velora.example": rule, "staging-api.velora.example": rule },
      });
    }
  } finally {
    await rm(projectRoot, { recursive: true, force: true });
  }
});

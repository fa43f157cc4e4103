/** @jest-environment node */
import { execFile } from "node:child_process";
import { mkdir, mkdtemp, rm, writeFile } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { promisify } from "node:util";
import { compileModsAsync } from "expo/config-plugins";
import readConfig from "../app.config";
import withPinnedCertificates from "./withPinnedCertificates";

const CERTIFICATE =
  "MIIBbTCCAROgAwIBAgIUVj5m9PrQWWGAYXTwWrsmNK0g+MgwCgYIKoZIzj0EAwIwDDEKMAgGA1UEAwwBYTAeFw0yNzAxMDEwOTI4MjlaFw0zNj" +
  "EyMjkwOTI4MjlaMAwxCjAIBgNVBAMMAWEwWTATBgcqhkjOPQIBBggqhkjOPQMBBwNCAATxZ50BYv5QJyTuUVxyCY4eyEkK3Pv5zv/dEeuqezyd" +
  "3iozlLTmEcTosqZEECDjkmSlvPNydHK2iXVm3c5r2KmAo1MwUTAdBgNVHQ4EFgQUhuRjK6uzmSdyROlW5kqvbx5/MsAwHwYDVR0jBBgwFoAUhu" +
  "RjK6uzmSdyROlW5kqvbx5/MsAwDwYDVR0TAQH/BAUwAwEB/zAKBggqhkjOPQQDAgNIADBFAiEAqB454hAiCoyz+qzXT9wVVJCCcyhxKKjY1i7s" +
  "7e/Yo6sCIAnSv4XCa4UJaEG2wP4P/unDmLrE/f2MXahSLMIRUV9x";

test("the Android app asks for no right that nothing needs, and sees the bank's app", async () => {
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
  expect(JSON.stringify(manifest.queries)).toContain('"android:host":"example.kavo.bank"');
});

test("each type of build has an id of its own; a misspelt one is refused", () => {
  const readId = (build: string) => {
    jest.replaceProperty(process, "env", { ...process.env, EXPO_PUBLIC_BUILD: build });
    return readConfig({ config: {}, projectRoot: "", staticConfigPath: null, packageJsonPath: null }).android?.package;
  };
  expect(["", "staging", "prod"].map(readId)).toEqual([
    "ru.velora.app.debug",
    "ru.velora.app.staging",
    "ru.velora.app",
  ]);
  expect(() => readId("production")).toThrow('EXPO_PUBLIC_BUILD is "production"');
  jest.restoreAllMocks();
});

test("a production build pins every API host, and fails without a certificate", async () => {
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
    await writeFile(join(projectRoot, "certificates", "api.cer"), Buffer.from(CERTIFICATE, "base64"));
    const pins = { NSPinnedCAIdentities: [{ "SPKI-SHA256-BASE64": expect.stringMatching(/^.{43}=$/) }] };
    expect(await build()).toMatchObject({
      NSPinnedDomains: {
        "api.velora.example": expect.objectContaining(pins),
        "staging-api.velora.example": expect.objectContaining(pins),
      },
    });
  } finally {
    await rm(projectRoot, { recursive: true, force: true });
  }
});

import type { PackageProgress } from "./types";

const mockFile = { size: 1, open: () => ({ close() {} }), bytes: async () => new Uint8Array([1]) };
const mockDownload = jest.fn(async () => mockFile);
const mockId = jest.fn();
jest.mock("expo-file-system", () => ({
  File: Object.assign(jest.fn(), { downloadFileAsync: mockDownload }),
  FileMode: {},
  Paths: {},
}));
jest.mock("expo-application", () => ({ applicationId: "ru.velora.app" }));
jest.mock("expo-intent-launcher", () => ({}));
jest.mock("expo-crypto", () => ({
  CryptoDigestAlgorithm: {},
  digest: async () => new Uint8Array([0xab, 0x01]).buffer,
}));
jest.mock("./phone/packageId", () => ({ packageIdOf: mockId }));

// By its full name: without the ending it would be the browser's version.
const { packages } = jest.requireActual<typeof import("./packages")>("./packages.ts");

const address = "https://x.ru/files/app.apk";

test.each<[string, Record<string, unknown>, string, PackageProgress["status"]]>([
  ["the id of this app", { url: address }, "ru.velora.app", "End"],
  ["the announced digest", { url: address, sha256: "AB01" }, "ru.velora.app", "End"],
  ["another digest", { url: address, sha256: "ab02" }, "ru.velora.app", "Error"],
  ["the id of another app", { url: address }, "ru.velora.app.evil", "Error"],
  ["an unsafe address", { url: address.replace("https", "http") }, "ru.velora.app", "Error"],
])("a package with %s", async (_what, data, id, status) => {
  mockId.mockReturnValue(id);
  const last = await new Promise<PackageProgress>((resolve) => {
    const off = packages.onProgress((event) => {
      if (event.status !== "End" && event.status !== "Error") return;
      off();
      resolve(event);
    });
    packages.downloadApp(data);
  });
  expect(last).toMatchObject({ status, ...(status === "End" && { apkFileName: "app.apk" }) });
});

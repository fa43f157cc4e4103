import type { PackageProgress } from "./types";

interface MockPackage {
  id: string;
  signer: string;
}
const OWN = "/data/app/~~a==/ru.velora.app-b==/base.apk";
const WEB_VIEW = "/data/app/~~c==/com.webview-d==/base.apk";

/** What lies on the phone, by path. */
const mockPackages: Record<string, MockPackage | undefined> = {};
const mockMaps = jest.fn(async () => "");
const mockDownload = jest.fn();
const mockInstaller = jest.fn(async () => ({}));
jest.mock("expo-file-system", () => {
  class File {
    path: string;
    size = 1;
    constructor(...parts: string[]) {
      this.path = parts.join("/").replace("file://", "");
    }
    open = () => ({ readBytes: () => mockPackages[this.path], close() {} });
    bytes = async () => new Uint8Array([1]);
    text = mockMaps;
    static async downloadFileAsync(address: string, file: File) {
      mockPackages[file.path] = await mockDownload(address);
      return file;
    }
  }
  return { File, FileMode: {}, Paths: { cache: "/cache" } };
});
jest.mock("expo-application", () => ({ applicationId: "ru.velora.app" }));
jest.mock("expo-intent-launcher", () => ({ startActivityAsync: mockInstaller }));
jest.mock("expo-crypto", () => ({
  CryptoDigestAlgorithm: {},
  digest: async () => new Uint8Array([0xab, 0x01]).buffer,
}));
const mockRead = (member: keyof MockPackage) => (source: { read(offset: number, length: number): MockPackage }) =>
  source.read(0, 1)[member];
jest.mock("./phone/packageId", () => ({ packageIdOf: mockRead("id") }));
jest.mock("./phone/signers", () => ({ signersOf: mockRead("signer") }));

// By its full name: without the ending it would be the browser's version.
const { packages } = jest.requireActual<typeof import("./packages")>("./packages.ts");

const address = "https://x.ru/files/app.apk";
const own = { id: "ru.velora.app", signer: "ours" };

/** Resolves with how the download has ended. */
const download = (data: Record<string, unknown>): Promise<PackageProgress> =>
  new Promise((resolve) => {
    const off = packages.onProgress((event) => {
      if (event.status !== "End" && event.status !== "Error") return;
      off();
      resolve(event);
    });
    packages.downloadApp(data);
  });

beforeEach(() => {
  mockPackages[OWN] = own;
  mockPackages[WEB_VIEW] = { id: "com.webview", signer: "theirs" };
  mockMaps.mockResolvedValue([WEB_VIEW, OWN].map((path) => `7f00-7f10 r--p 0 fd:05 77   ${path}\n`).join(""));
  mockDownload.mockReset().mockResolvedValue(own);
});

test.each<[string, Record<string, unknown>, MockPackage, PackageProgress["status"]]>([
  ["the id and the signer of this app", {}, own, "End"],
  ["the announced digest", { sha256: "AB01" }, own, "End"],
  ["another digest", { sha256: "ab02" }, own, "Error"],
  ["the id of another app", {}, { ...own, id: "ru.velora.app.evil" }, "Error"],
  ["another signer", {}, { ...own, signer: "theirs" }, "Error"],
  ["an unsafe address", { url: address.replace("https", "http") }, own, "Error"],
  ["no address", { url: undefined }, own, "Error"],
])("a package with %s", async (_what, data, loaded, status) => {
  mockDownload.mockResolvedValue(loaded);
  const last = await download({ url: address, ...data });
  expect(last).toMatchObject({ status, ...(status === "End" && { apkFileName: "app.apk" }) });
});

test("nothing is installed that was changed after its download, nor when nobody knows who signed the app", async () => {
  await download({ url: address });
  await packages.installApp("app.apk");
  expect(mockInstaller).toHaveBeenCalledTimes(1);
  mockMaps.mockResolvedValueOnce("");
  await expect(packages.installApp("app.apk")).rejects.toThrow("own package");
  mockPackages["/cache/app.apk"] = { ...own, signer: "theirs" };
  await expect(packages.installApp("app.apk")).rejects.toThrow("somebody else");
  expect(mockInstaller).toHaveBeenCalledTimes(1);
});

test("a second download during the first is the same one; after a failure the next one starts", async () => {
  mockDownload.mockRejectedValueOnce(new Error("cut off"));
  packages.downloadApp({ url: address });
  expect((await download({ url: address })).status).toBe("Error");
  expect(mockDownload).toHaveBeenCalledTimes(1);
  expect((await download({ url: address })).status).toBe("End");
});

import { connections } from "@/library/connections";
import { File } from "@/library/File";
import { dialogs } from "@/platform/dialogs";
import { files } from "@/platform/files";
import { links } from "@/platform/links";
import { media } from "@/platform/media";
import type { MediaAsset } from "@/platform/types";

jest.mock("@/platform/dialogs", () => ({ dialogs: { alert: jest.fn(), toastShort: jest.fn() } }));
jest.mock("@/platform/media", () => ({ media: { camera: jest.fn(), gallery: jest.fn(), document: jest.fn() } }));
jest.mock("@/platform/files", () => ({
  files: {
    documentsDir: "/docs",
    download: jest.fn(),
    copy: jest.fn(),
    remove: jest.fn(),
    view: jest.fn(),
    share: jest.fn(),
  },
}));

const MB = 1024 * 1024;
const photo = (changes: MediaAsset = {}): MediaAsset => ({ uri: "file:///tmp/1", fileName: "IMG.JPG", ...changes });
const pickedPhotos = (...assets: MediaAsset[]) => jest.mocked(media.gallery).mockResolvedValue({ assets });
/** What the user is told of a failed pick. */
const told = async (pick: Promise<unknown>) => {
  await pick.then(() => Promise.reject(new Error("picked")), File.showErrorAlert);
  return jest.mocked(dialogs.alert).mock.lastCall?.[1];
};
const onOpenSetting = jest.fn();
connections.onOpenSetting = onOpenSetting;

beforeEach(() => {
  jest.clearAllMocks();
  jest.mocked(files.download).mockReset().mockResolvedValue({ bytesWritten: 7 });
  jest.mocked(files.view).mockReset().mockResolvedValue();
});
afterEach(() => jest.useRealTimers());

test("a photo becomes a file that says what it is", async () => {
  pickedPhotos(photo({ fileSize: 50 * MB, width: 3, height: 4 }), photo({ fileName: "a.gif" }), photo());
  const [first, second, ...others] = await File.pickImages(2, "photo");
  expect(first).toEqual({
    fileType: "images",
    fileExtension: "JPG",
    uri: "file:///tmp/1",
    properties: { name: "IMG.JPG", isVertical: true, fileSize: 50 * MB, height: 4, width: 3 },
  });
  expect(second.fileType).toBe("photo");
  expect(others).toEqual([]);
  expect(dialogs.toastShort).toHaveBeenLastCalledWith("Выбрано слишком много. Добавлены первые 2");
  expect(await File.pickImages(0)).toHaveLength(3);
});

test.each<[string, MediaAsset, string]>([
  ["too large", photo({ fileSize: 50 * MB + 1 }), "Превышен максимальный размер файла"],
  ["of a wrong kind", photo({ fileName: "photo.heic" }), "К сожалению, данный типа файла не поддерживается"],
  ["without an ending", photo({ fileName: "photo" }), "К сожалению, данный типа файла не поддерживается"],
  ["without an address", { fileName: "a.jpg" }, "Не удалось обработать одну из выбранных фотографий"],
])("a photo %s is refused", async (_what, asset, text) => {
  pickedPhotos(photo(), asset);
  expect(await told(File.pickImages(10))).toBe(text);
});

test("whoever cancels or has refused hears nothing; a camera that is missing is told of", async () => {
  jest.useFakeTimers();
  jest.mocked(media.gallery).mockResolvedValue({ didCancel: true });
  jest.mocked(media.document).mockRejectedValue(new Error("User canceled document picker"));
  const refused = { errorMessage: "Camera permissions not granted" };
  jest.mocked(media.camera).mockResolvedValueOnce({ didCancel: true });
  for (const pick of [File.pickImages, File.pickDocument, File.pickCamera]) expect(await told(pick())).toBeUndefined();

  const refuseAfter = (ms: number, errorCode: string) =>
    jest.mocked(media.camera).mockImplementationOnce(async () => {
      jest.advanceTimersByTime(ms);
      return { ...refused, errorCode };
    });
  refuseAfter(500, "permission");
  expect(await told(File.pickCamera())).toBeUndefined();
  expect(onOpenSetting).not.toHaveBeenCalled();
  refuseAfter(0, "permission");
  refuseAfter(500, "blocked");
  for (const times of [1, 2]) {
    expect(await told(File.pickCamera())).toBeUndefined();
    expect(onOpenSetting).toHaveBeenCalledTimes(times);
  }
  expect(onOpenSetting.mock.lastCall[0].title).toBe("Разрешить Велора доступ к фотокамере?");

  jest.mocked(media.camera).mockResolvedValueOnce({ errorCode: "camera_unavailable" });
  expect(await told(File.pickCamera())).toBe("Камера не найдена");
});

test("a document gets a name in Latin letters, and keeps the address by which the phone finds it", async () => {
  const document = { name: "Договор-купли.pdf", uri: "file:///a%2520b.pdf", type: "", size: 9 };
  jest.mocked(media.document).mockResolvedValue(document);
  expect(await File.pickDocument()).toMatchObject({
    fileType: "pdf",
    fileExtension: "pdf",
    uri: document.uri,
    properties: { name: "dogovor_kupli.pdf", fileSize: 9 },
  });
});

test.each([
  ["../../databases/store", "store"],
  ["..\\a.pdf", "a.pdf"],
  [".\u0000.", "file"],
  ["a/", "file"],
  ["Отчёт 1.pdf", "Отчёт 1.pdf"],
])("a file that is called %j stays in the documents", async (name, kept) => {
  await File.openDocFile("https://x.ru/1", name);
  await File.shareFile(true, "https://x.ru/1", name);
  await File.shareFile(false, "content://1", name);
  const targets = [...jest.mocked(files.download).mock.calls, ...jest.mocked(files.copy).mock.calls];
  expect(targets.map(([, target]) => target)).toEqual(Array(3).fill(`/docs/${kept}`));
});

test("a document that no app opens goes to the app's own viewer", async () => {
  const onNoViewer = jest.fn();
  jest.mocked(files.view).mockRejectedValue(new Error("No app associated with this mime type"));
  await File.openDocFile("https://x.ru/1", "a.pdf", undefined, onNoViewer);
  await new Promise(process.nextTick);
  jest.mocked(files.download).mockRejectedValue(new Error("404"));
  await File.openDocFile("https://x.ru/1", "a.pdf", undefined, onNoViewer);
  expect(onNoViewer.mock.calls).toEqual([["/docs/a.pdf", { bytesWritten: 7 }], []]);
  await File.openDocFile("https://x.ru/1", "a.pdf");
  expect(dialogs.toastShort).toHaveBeenLastCalledWith("Не удается открыть файл");
  expect(await File.shareFile(true, "https://x.ru/1", "a.pdf")).toBeNull();
});

test("what its host lets no other site read is left to the browser, to open and to share", async () => {
  const open = jest.spyOn(links, "open").mockResolvedValue();
  jest.mocked(files.download).mockResolvedValue(undefined);
  await File.openDocFile("https://x.ru/1", "a.docx");
  await File.openDocFile("https://x.ru/2", "a.docx", undefined, undefined, () => false);
  await File.shareFile(true, "https://x.ru/3", "a.pdf");
  expect(open.mock.calls).toEqual([["https://x.ru/1"], ["https://x.ru/3"]]);
  for (const call of [files.view, files.share]) expect(call).not.toHaveBeenCalled();
  // Its user is gone, or looks at something else.
  const [isUnwanted] = jest.mocked(files.remove).mock.lastCall ?? [];
  expect(["a.docx", "b.docx"].map((name) => isUnwanted?.(name))).toEqual([true, false]);
});

test.each([
  [false, "https://x.ru/1", "https://x.ru/1"],
  [true, "https://x.ru/1", "file:///docs/a.pdf"],
  [false, "file:///tmp/1", "file:///tmp/1"],
  [false, "/tmp/1", "file:///tmp/1"],
  [false, "blob:http://x.ru/1", "blob:http://x.ru/1"],
])("shares with download %s of %s: %s", async (isDownload, uri, shared) => {
  await File.shareFile(isDownload, uri, "a.pdf");
  expect(files.share).toHaveBeenCalledWith(expect.objectContaining({ title: "a.pdf", url: shared }));
});

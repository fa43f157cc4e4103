import { act, fireEvent, render, screen } from "@testing-library/react";
import { dialogs } from "@/platform/dialogs";
import { media } from "@/platform/media";
import { Analytics } from "@/services/Analytics";
import { startClock } from "@/start/testClock";
import { DocList, type DocSlots, type LoadDoc } from ".";

jest.mock("@/platform/media", () => ({ media: { camera: jest.fn(), gallery: jest.fn(), document: jest.fn() } }));

type Upload = Parameters<LoadDoc>[0];

const LICENCE = "Водительское\nудостоверение";
const events = jest.spyOn(Analytics, "customEvent").mockImplementation(() => undefined);
beforeEach(() => {
  events.mockClear();
  startClock();
});
afterEach(() => jest.useRealTimers());

const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const press = (text: string) => fireEvent.click(screen.getByText(text, { normalizer: (raw) => raw }));
const isThere = (text: string) => screen.queryByText(text, { normalizer: (raw) => raw }) !== null;

function setUp(answer?: (upload: Upload) => void) {
  const uploads: Upload[] = [];
  const saved: DocSlots[] = [];
  const onClose = jest.fn();
  render(
    <DocList
      onLoadDoc={(upload) => {
        uploads.push(upload);
        answer?.(upload);
      }}
      onSaveDoc={(slots) => saved.push(slots)}
      onClose={onClose}
      onOpenGallery={jest.fn()}
    />,
  );
  return { uploads, saved, onClose };
}

async function pick(name: string, tile = LICENCE) {
  jest.mocked(media.gallery).mockResolvedValueOnce({ assets: [{ uri: `file:///${name}`, fileName: name }] });
  await pass(1500);
  press(tile);
  await pass(500);
  press("Галерея");
  await pass(500);
}

const succeed = ({ files: [file], type, callback }: Upload) =>
  act(() => callback({ ...file, url: `https://files/${file.properties.name}` }, type, "success"));
const remove = () => fireEvent.click(screen.getAllByRole("button", { name: /^Удалить фото/ })[0]);

it("goes on without photos, or saves them once all are uploaded", async () => {
  const { uploads, saved, onClose } = setUp();
  press("Пропустить");
  expect(onClose).toHaveBeenCalledTimes(1);

  await pick("licence.jpg");
  await pick("sts.jpg", "Задняя\nсторона\nСТС");
  expect(events.mock.calls).toContainEqual(["image_picker_select_type", { type: "gallery", label: "stsBack" }]);
  succeed(uploads[1]);
  expect(isThere("Подтвердить добавление")).toBe(false);
  succeed(uploads[0]);
  press("Подтвердить добавление");
  const photo = (name: string) =>
    expect.objectContaining({ url: `https://files/${name}`, isLoad: true, isError: false });
  expect(saved).toEqual([
    { driveDoc: photo("licence.jpg"), stsBack: photo("sts.jpg"), stsFront: null, ptsFront: null, ptsBack: null },
  ]);
});

it("a photo that was deleted or replaced while it uploaded doesn't come back", async () => {
  const { uploads, saved } = setUp();
  await pick("old.jpg");
  remove();
  succeed(uploads[0]);
  expect([isThere(LICENCE), isThere("Пропустить")]).toEqual([true, true]);

  await pick("older.jpg");
  remove();
  await pick("new.jpg");
  succeed(uploads[1]);
  expect(isThere("Подтвердить добавление")).toBe(false);
  succeed(uploads[2]);
  press("Подтвердить добавление");
  expect(saved[0].driveDoc?.url).toBe("https://files/new.jpg");
});

it.each([
  ["an error", "error", "https://files/1.jpg"],
  ["no address of the server", "success", undefined],
  ["only a browser's address of the file", "success", "blob:http://localhost/1"],
] as const)("an upload with %s has failed, also when it answers at once", async (_what, status, url) => {
  const { saved } = setUp(({ files: [file], type, callback }) => callback({ ...file, url }, type, status));
  await pick("1.jpg");
  press("Подтвердить добавление");
  expect(saved[0].driveDoc).toMatchObject({ isLoad: true, isError: true });
  expect(screen.getByRole("button", { name: /^Открыть фото/ }).getAttribute("aria-disabled")).toBe("true");
  // Nothing would happen on a press to repeat it.
  expect(isThere("Повторить")).toBe(false);
  expect(screen.getByRole("img", { name: "Не загружено" })).toBeTruthy();
  remove();
  expect(isThere(LICENCE)).toBe(true);
});

it("a failed choice leaves the tile empty; only what the user doesn't know already is said", async () => {
  const alert = jest.spyOn(dialogs, "alert").mockImplementation();
  const { uploads } = setUp();
  jest.mocked(media.camera).mockResolvedValueOnce({ didCancel: true });
  await pass(1500);
  press(LICENCE);
  await pass(500);
  press("Фото");
  await pass(500);
  expect(events).toHaveBeenLastCalledWith("file_error", expect.objectContaining({ from: "docList/handleCamera" }));
  expect(alert).not.toHaveBeenCalled();

  await pick("virus.exe");
  expect(alert).toHaveBeenCalledTimes(1);
  expect([uploads, isThere(LICENCE)]).toEqual([[], true]);
});

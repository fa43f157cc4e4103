import { File } from "@/library/File";
import { Toast } from "@/library/Toast";
import { LISTCAR_OPEN_CAR } from "@/modules/listcar/types";
import { files } from "@/platform/files";
import { Config } from "@/services/Config";
import { Navigation } from "@/services/Navigation";
import { holdRequests } from "@/start/testRequests";
import { makeTestStore } from "@/start/testStore";
import { getMethods } from "@/store/methods";
import type { OpenCar } from "@/store/slices";
import type { AppStore, PlainAction } from "@/store/types";
import {
  INFOCAR_LOAD_INFO_SUCCESS,
  INFOCAR_OPEN_FILE_VIEWER,
  INFOCAR_OPEN_GALLERY,
  INFOCAR_REPORT_OPEN,
} from "../types";
import { infocarActions } from "./index";

const func = getMethods();
let store: AppStore;
let passed: PlainAction[];
const last = (type: string) => passed.findLast((action) => action.type === type)?.payload;
const show = (uuid: string, more: OpenCar = {}) => {
  store.dispatch({ type: LISTCAR_OPEN_CAR, payload: { idCar: uuid } });
  store.dispatch({ type: INFOCAR_LOAD_INFO_SUCCESS, payload: { id: uuid, car: { id: 5, uuid, videos: [], ...more } } });
};

beforeEach(() => {
  passed = [];
  store = makeTestStore({ analytics: (action) => passed.push(action) });
  jest.spyOn(Navigation, "getTargetScreen").mockReturnValue("infocar");
});

test("photos and videos fill the gallery; only a video is pressed, and stays as large as it is", async () => {
  const urls = { url_preview: "small", url_original: "large" };
  const video = { type: "youtube", data: { urlPreview: "film", urlOriginal: "", videoId: "v1" } };
  show("a", { images: [{ urls }, { urls: { url_preview: "only" } }], videos: [video] as OpenCar["videos"] });
  await store.dispatch(infocarActions.onOpenGallery({ initPosition: 1 }, func));
  const photo = (uri: string, preview: string) =>
    expect.objectContaining({ type: "image", source: { uri }, preview: { uri: preview } });
  const film = { type: "video", source: { uri: "film" }, onPress: expect.any(Function), enableScale: false };
  expect(last(INFOCAR_OPEN_GALLERY)).toMatchObject({ initPosition: 1 });
  expect(last(INFOCAR_OPEN_GALLERY)).toHaveProperty(
    "galleryPhoto",
    expect.arrayContaining([photo("large", "small"), photo("only", "only"), expect.objectContaining(film)]),
  );
});

test("presses on a document open it once; without an app for it, the app shows it itself", async () => {
  const open = jest.spyOn(File, "openDocFile").mockResolvedValue();
  for (const _press of [1, 2]) await store.dispatch(infocarActions.onOpenVinReport({ uri: "https://x/1" }, func));
  expect(open).toHaveBeenCalledTimes(1);
  const [, name, , onNoViewer] = open.mock.calls[0];
  onNoViewer?.("/local.pdf", { bytesWritten: 9 });
  expect(last(INFOCAR_OPEN_FILE_VIEWER)).toEqual({
    uri: "https://x/1",
    fileName: name,
    fileType: "application/pdf",
    pathLocalFile: "/local.pdf",
    sizeInfo: { bytesWritten: 9 },
  });
});

test("the free report that opens is that of the car on the card", async () => {
  const short = jest.spyOn(Toast, "short").mockImplementation();
  const requests = holdRequests();
  const ends: string[] = [];
  const load = (uuid: string) => {
    const [resolve, reject] = ["there", "failed"].map((end) => () => void ends.push(`${uuid} ${end}`));
    void store.dispatch(infocarActions.onGetSimpleCarReport({ resolve, reject }, func));
  };
  show("a");
  load("a");
  const first = requests.take("getCarReport");
  show("b");
  load("b");
  await requests.take("getCarReport").fail();
  await first.answer({ id: 42, status: "success", car: { year: 2020 } });
  expect(ends).toEqual(["b failed", "a there"]);
  // It is asked for once more.
  const opening = store.dispatch(infocarActions.onShowFreeReport({}, func));
  await requests.take("getCarReport").fail();
  await opening;
  expect(short).toHaveBeenCalledWith("Не удалось открыть отчет");
  expect(last(INFOCAR_REPORT_OPEN)).toBeUndefined();

  show("a");
  await store.dispatch(infocarActions.onShowFreeReport({}, func));
  expect(store.getState().report).toMatchObject({ targetIdReport: 42, carReport: { a: 42 } });
  // What was known of the car stays when the next report says less.
  load("a");
  await requests.take("getCarReport").answer({ id: 42, car: { brand: "Лада" } });
  expect(store.getState().report.reports[42].car).toEqual({ year: 2020, brand: "Лада" });
});

test.each([
  ["api.velora.example", "https://velora.example/cars/all/lada/vesta-kross/ab-1"],
  ["api.one.velora.test", "http://client.one.velora.test/cars/all/lada/vesta-kross/ab-1"],
])("a car is shared by its page on the site beside %s", async (host, url) => {
  const share = jest.spyOn(files, "shareLink").mockResolvedValue(true);
  jest.replaceProperty(Config.config, "url", { ...Config.config.url, host });
  show("AB-1", { brand: "Лада", model: "Веста Кросс" });
  await store.dispatch(infocarActions.onShare({}, func));
  expect(share).toHaveBeenCalledWith(url);
  jest.restoreAllMocks();
});

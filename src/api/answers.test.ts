import { fromDecode } from "@/library/Utils/text";
import { SecureStorage } from "@/services/SecureStorage";
import { EndpointCatalog, type RequestResult } from ".";
import { AuthLevel } from "./enums";
import { Color } from "./records";
import { request } from "./request";

jest.mock("./request", () => ({ request: jest.fn() }));
jest.mock("@/services/SecureStorage", () => ({
  ...jest.requireActual("@/services/SecureStorage"),
  SecureStorage: { setItem: jest.fn(), getItem: async () => "t" },
}));

const envelope = { UrlHost: "https://api.x.ru", controller: new AbortController() };
const stored = jest.mocked(SecureStorage.setItem);
const refused = (data: object): RequestResult => ({ ok: false, status: 400, data });
const lost: RequestResult = { ok: false, status: "inFetchException" };

beforeEach(() => stored.mockReset());

const login = { sessionId: "s", state: "st", source: "phone" };

test.each<[string, RequestResult, object, string[][]]>([
  [
    "both tokens",
    { ok: true, data: { token: "t", jwt: "j" } },
    { ok: true },
    [
      ["token", "t"],
      ["tokenKavo", "j"],
    ],
  ],
  ["half an answer", { ok: true, data: { token: "t" } }, { ok: false }, []],
  [
    "a reason",
    { ok: true, data: { errors: [{ code: "Old" }] } },
    { ok: false, data: { errors: [{ code: "Old" }] } },
    [],
  ],
  ["a refusal", refused({ errors: [{ code: "InvalidState" }] }), { ok: false, status: 400 }, []],
])("a login keeps %s", async (_what, result, expected, kept) => {
  jest.mocked(request).mockResolvedValue(result);
  expect(await EndpointCatalog.recreateUserV2({ ...envelope, ...login })).toMatchObject(expected);
  expect(stored.mock.calls).toEqual(kept);
});

test("a lost login is raised with what was asked, but for its tokens; a lost renewal is a result", async () => {
  jest.mocked(request).mockResolvedValue(lost);
  const options = { headers: { Authorization: "Bearer j" } };
  const call = EndpointCatalog.upgradeUserV2({ ...envelope, sessionId: "s", state: "st", tokenKavo: "j", options });
  await expect(call).rejects.toEqual({ response: lost, params: { sessionId: "s", state: "st" } });
  expect(await EndpointCatalog.authenticateByToken({ ...envelope, token: "t" })).toBe(lost);
  expect(stored).not.toHaveBeenCalled();
});

test("a new session is stored only while its user is here, and nobody asks for one without a token", async () => {
  const bought: RequestResult = { ok: true, data: { jwt: "j" } };
  jest.mocked(request).mockResolvedValue(bought);
  expect(await EndpointCatalog.authenticateByToken({ ...envelope, token: "of the last user" })).toEqual(bought);
  jest.mocked(request).mockClear();
  expect(await EndpointCatalog.authenticateByToken({ ...envelope, token: "" })).toEqual({ ok: false });
  expect(request).not.toHaveBeenCalled();
  expect(stored).not.toHaveBeenCalled();
  await EndpointCatalog.authenticateByToken({ ...envelope, token: "t" });
  expect(stored.mock.calls).toEqual([["tokenKavo", "j"]]);
});

const { createDraft, updateDraft, getUserByID, getUserSettingsV2, getCars, getBanners } = EndpointCatalog;
const refusal = refused({ error_code: 205, error_data: { car_id: 77 }, more: 1 });
const video = (videoId?: string) => ({ type: "youtube", data: { video_id: videoId, url_preview: "p" } });
const shownVideo = { type: "youtube", data: { videoId: "v", urlPreview: "p" } };

test.each<[string, () => Promise<RequestResult>, RequestResult, unknown]>([
  [
    "a new draft's refusal with a code is an answer",
    () => createDraft(envelope),
    refusal,
    { ok: true, data: { error_code: 205, error_data: { car_id: 77 } } },
  ],
  [
    "so is one of a change",
    () => updateDraft({ ...envelope, car_id: 1, data: {} }),
    refusal,
    { ok: true, data: { error_code: 205 } },
  ],
  [
    "nothing else of a change's answer is read",
    () => updateDraft({ ...envelope, car_id: 1, data: {} }),
    { ok: true, data: true },
    { ok: true, data: {} },
  ],
  ["one without a code is none", () => createDraft(envelope), refused({ error_code: 0 }), refused({ error_code: 0 })],
  [
    "an answer without the user is a failure",
    () => getUserByID({ ...envelope, view: 2 }),
    { ok: true, data: { user: null } },
    { ok: false, data: { user: null } },
  ],
  [
    "keys change in answers",
    () => getUserSettingsV2(envelope),
    { ok: true, data: { settings: { is_on: 1 } } },
    { ok: true, data: { settings: { isOn: 1 } } },
  ],
  ["a failure keeps its status", () => getUserSettingsV2(envelope), lost, lost],
  [
    "a list drops what is no car, a car what has the wrong kind, and videos that can't be played",
    () => getCars(envelope),
    {
      ok: true,
      data: {
        total: "2",
        results: [
          { id: 1, uuid: "a", videos: [video("v"), video(), null], images: [{ uuid: "i" }, { urls: {} }], more: 5 },
          { id: "2", uuid: "b", title: { ru: "Седан" }, prices: null, images: "none" },
          { uuid: "c" },
          null,
        ],
      },
    },
    {
      ok: true,
      data: {
        total: 2,
        total_s: "",
        results: [
          { id: 1, uuid: "a", videos: [shownVideo], images: [{ urls: {} }], more: 5 },
          { id: 2, uuid: "b", videos: [] },
        ],
      },
    },
  ],
  [
    "null is nothing, but in a report it says that nobody knows",
    () => EndpointCatalog.getUserReport({ ...envelope, report_id: 1 }),
    { ok: true, data: { status: null, car: { year: null }, report: { vehicle: { pts: { has_duplicate: null } } } } },
    { ok: true, data: { car: {}, report: { vehicle: { pts: { has_duplicate: null } } } } },
  ],
  [
    "an answer that isn't the list that it has to be is a failure",
    () => EndpointCatalog.getShowcases(envelope),
    { ok: true, data: {} },
    { ok: false, data: {} },
  ],
  [
    "a missing list of cars is an empty one",
    () => getCars(envelope),
    { ok: true, data: { total: 0 } },
    { ok: true, data: { total: 0, total_s: "", results: [] } },
  ],
  [
    "a flyer's rules let nobody pass when they can't be read, and everybody when there are none",
    () => getBanners(envelope),
    {
      ok: true,
      data: [
        {
          place: [
            { name: "main", logic: { loginType: "phone" } },
            { name: "wallet", logic: "phone" },
            { name: "carInfo" },
          ],
        },
      ],
    },
    {
      ok: true,
      data: [
        {
          place: [
            { name: "main", logic: { loginType: [] } },
            { name: "carInfo", logic: {} },
          ],
        },
      ],
    },
  ],
  [
    "an answer of another kind is a failure",
    () => getCars(envelope),
    { ok: true, data: { results: "none", errors: [null, { code: 5 }] } },
    { ok: false, data: { results: "none", errors: [{ code: "5" }] } },
  ],
])("%s", async (_what, call, result, expected) => {
  jest.mocked(request).mockResolvedValue(result);
  expect(await call()).toEqual(expected);
});

test.each([
  ["283844", "#283844"],
  ["#FfF", "#FfF"],
  [" fff ", "#fff"],
  ["white", "white"],
  ["rgba(0, 0, 0, 0.2)", "rgba(0, 0, 0, 0.2)"],
  ["#28384", undefined],
  ["зелёный", undefined],
  ["", undefined],
  [null, undefined],
])("%j as a colour", (written, color) => expect(Color(written)).toBe(color));

test("the history of a chat comes decoded, in its order, with its time in milliseconds", async () => {
  const times = [1_700_000_000, 1_700_000_000_123];
  const messages = times.map((ts, seq) => ({
    id: seq + 10,
    seq,
    payload: fromDecode({ id: `own-${seq}`, t: "default", d: { text: String(seq) }, ts, user_id: 7 }),
  }));
  jest.mocked(request).mockResolvedValue({ ok: true, data: { messages } });
  const call = { ...envelope, data: { chan: "c", limit: 2, seq: 0 } };
  const common = { t: "default", userId: 7 };
  expect(await EndpointCatalog.loadHistory(call)).toEqual({
    ok: true,
    data: [
      { ...common, id: "own-0", text: { text: "0" }, time: 1_700_000_000_000, idG: 10, seq: 0 },
      { ...common, id: "own-1", text: { text: "1" }, time: 1_700_000_000_123, idG: 11, seq: 1 },
    ],
  });
  jest.mocked(request).mockResolvedValue({ ok: true, data: {} });
  expect(await EndpointCatalog.loadHistory(call)).toEqual({ ok: true, data: [] });
});

test("a generated client raises what failed as the server sent it", async () => {
  const failure = refused({ errors: [{ code: "AlreadyComplained", data: { next_try: 1 } }] });
  jest.mocked(request).mockResolvedValue(failure);
  const data = { authLevel: AuthLevel.AUTH_LEVEL_EXTENDED };
  await expect(EndpointCatalog.startAuthSessionV3({ ...envelope, data })).rejects.toBe(failure);
});

test("a guest's calls go without a header where the endpoint serves guests", async () => {
  jest.mocked(request).mockResolvedValue({ ok: true, data: {} });
  await EndpointCatalog.getCarsSelections({ ...envelope, tokenKavo: "" });
  await EndpointCatalog.getFavoriteCars({ ...envelope, tokenKavo: "" });
  const headers = jest
    .mocked(request)
    .mock.calls.slice(-2)
    .map(([, options]) => options?.headers?.Authorization);
  expect(headers).toEqual([undefined, "Bearer "]);
});

/** @jest-environment node */
import { makeRemoteConfig } from "../data/remoteConfig";
import { COMMON_HEADERS, readCaptcha, startForTest } from "../testing";
import { findMisfits } from "./answer";
import { configuration, constants, content } from "./content";
import { people } from "./people";

let stand: Awaited<ReturnType<typeof startForTest>>;
beforeAll(async () => {
  stand = await startForTest();
});
beforeEach(() => stand.control("POST", "reset"));
afterAll(() => stand.close());

const ANNA = "79000000001";
const contracts = { ...people, ...content };

/** Where answers differ from what the servers may send, by the names of their requests. */
const misfits = (answers: Record<string, unknown>, table = contracts) =>
  Object.entries(answers).flatMap(([name, answer]) =>
    findMisfits(table[name] ?? { whole: {} }, answer).map((fault) => `${name}: ${fault}`),
  );

async function read(name: string, headers = {}) {
  const answer = await fetch(`${stand.address}/strapi/${name}`, {
    headers: { ...COMMON_HEADERS, ...headers },
  });
  return { status: answer.status, data: (await answer.json()).data?.data };
}

test("users sign in, read and like as with the product's servers", async () => {
  const anna = await stand.signIn(ANNA);
  const { data: session } = await anna.post("/auth/startAuthSessionV3", { auth_level: 1 });
  const { data: login } = await stand.post("/auth/startAuthSessionByPhoneV4", { phone: "79161234567" });
  const link = { code: "e17a52c08d", session_id: session.session_id, state: session.state };
  await stand.post("/auth/getTokenV2", { ...link, redirect_uri: "velora://velora.example/auth" });
  const linked = await stand.signIn("79000000002");
  const check_actions = ["given", "family", "middle"].map((name) => ({ action: `users.${name}_name.self.set` }));
  const { data: captcha } = await stand.post("/captcha/getCaptchaImage", { action: "auth_by_phone" });
  const input = readCaptcha(captcha.content);
  const ask = async (user: typeof anna, path: string, body?: unknown) => (await user.post(path, body)).data;

  const answers = {
    startAuthSessionV3: session,
    startAuthSessionByPhoneV4: login,
    getTokenByPhoneCodeV2: { token: anna.token, jwt: anna.jwt },
    authenticateByToken: (await stand.post("/auth/authenticateByToken", { token: anna.token })).data,
    upgradeUserV2: await ask(anna, "/auth/upgradeUserV2", { session_id: session.session_id, state: session.state }),
    getCaptchaImage: captcha,
    verifyCaptcha: (await stand.post("/captcha/verifyCaptcha", { id: captcha.id, input })).data,
    getUserByID: await ask(anna, "/users/getUserByIDV2", { view: 2 }),
    getUserSettingsV2: await ask(anna, "/users/getUserSettingsV2"),
    multipleCheckAccess: await ask(anna, "/checkpoint/multipleCheckAccess", { check_actions }),
    canAddTabNumber: (await stand.post("/tabnumbers/canAddTabNumber", { device_id: "1" })).data,
    getNews: await ask(anna, "/news/getNews", { page: 1, per_page: 10 }),
    rateNews: await ask(anna, "/news/rateNews", { news_id: 1, rate_code: "like" }),
    getPollsQuestions: (await stand.post("/polls/getQuestions", { name: "qualification" })).data,
    setPollsAnswers: await ask(anna, "/polls/setAnswers", { name: "qualification", ids: [2] }),
  };
  expect(misfits(answers)).toEqual([]);
  const other = await ask(linked, "/users/getUserByIDV2", { view: 2 });
  expect([misfits({ getUserByID: other }), other.user.id]).toEqual([[], "502"]);
});

test("what editors write is answered as the product's servers do", async () => {
  const paths = {
    getStoryList: "getStoryList?platform=android&includeAds=1",
    getStoryById: "getStoryById?id=1&platform=android",
    getDictionaryList: "getDictionaryList?platform=android",
    getShowcases: "getShowcases?platform=android&includeAds=1",
    getBanners: "getBanners?platform=android&includeAds=1",
    getPopups: "getPopups?platform=android",
    getMainScreenBanners: "getMainPage?platform=android&includeAds=1",
    getPromoModals: "getPromoModals?platform=android",
    getLegalTexts: "getLegalTexts",
  };
  const answers = await Promise.all(
    Object.entries(paths).map(async ([name, path]) => [name, (await read(path)).data] as const),
  );
  const list: { alias: string; value: unknown }[] = Object.fromEntries(answers).getDictionaryList;
  const values = list.flatMap(({ alias, value }) => (value ? [[alias, value]] : []));
  expect(misfits(Object.fromEntries(values), constants)).toEqual([]);
  expect(misfits(Object.fromEntries(answers))).toEqual([]);
  const records = Object.entries(makeRemoteConfig()).filter(([, value]) => typeof value === "object");
  expect(misfits(Object.fromEntries(records), configuration)).toEqual([]);
});

test("what the servers don't take is refused", async () => {
  const anna = await stand.signIn(ANNA);
  const Authorization = `Bearer ${anna.jwt}`;
  const event = { event: "lead", data: [{ name: "point", value: 5 }], device_type: "ios", device_id: "1" };
  const time = { timezone: "Europe/Moscow", current_time: "2026-01-02T16:00:00Z" };
  const refused = await Promise.all([
    read("getStoryList"),
    read("getStoryList?platform=android", { Authorization }),
    read("getShowcases?platform=android", { Authorization: "Bearer " }),
    read("getStoryList?platform=ios"),
    read("getLegalTexts?platform=android"),
    stand.post("/tabnumbers/canAddTabNumber", { device_id: "another" }),
    anna.post("/users/updateUserGeo", { timezone: "Europe/Moscow", current_time: "2026-01-02T16:00:00+05:00" }),
    stand.post("/auth/startAuthSessionByPhoneV4", { phone: "79161234567", captcha_token: "1" }),
    stand.post("/auth/startAuthSessionV3", { authLevel: 1 }),
    anna.post("/polls/getQuestions", { name: "qualification" }),
    anna.post("/users/getUserByID", { view: "2" }),
    anna.post("/users/updateUserGeo", time),
    anna.post("/news/getNews", { page: 1, per_page: 20 }),
    stand.post("/clickstream/addEvent", event),
  ]);
  expect(refused.map(({ status }) => status)).toEqual(refused.map(() => 400));
});

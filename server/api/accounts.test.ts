/** @jest-environment node */
import { COMMON_HEADERS, readCaptcha, startForTest } from "../testing";

const ANNA = "79000000001";
const TO_CONFIRM = "79000000003";
const GUARDED = "79000000004";

let stand: Awaited<ReturnType<typeof startForTest>>;
beforeAll(async () => {
  stand = await startForTest();
});
beforeEach(() => stand.control("POST", "reset"));
afterAll(() => stand.close());

test("a code sent is the code checked, and its token opens the account until it is worn", async () => {
  const { data: login } = await stand.post("/auth/startAuthSessionByPhoneV4", { phone: "79161234567" });
  const enter = (code: number) =>
    stand.post("/auth/getTokenByPhoneCodeV2", { code, session_id: login.session_id, device_id: "1" });
  expect((await enter(0)).error.code).toBe("InvalidCode");
  expect((await stand.post("/auth/startAuthSessionByPhoneV4", { phone: "79161234567" })).error).toMatchObject({
    code: "SendCodeIntervalLimit",
    data: { next_attempt_in: 60 },
  });
  const { token, jwt } = (await enter(Number((await stand.control("GET", "codes"))["79161234567"]))).data;
  const readUser = (pass: string) =>
    stand.post("/users/getUserByIDV2", { view: 2 }, { ...COMMON_HEADERS, Authorization: `Bearer ${pass}` });
  expect((await readUser(jwt)).data.user).toMatchObject({ phone_number: "79161234567", given_name: "" });
  expect((await readUser("")).status).toBe(401);

  const renew = async (seconds: number) => {
    await stand.control("POST", "jwt", { seconds });
    return (await stand.post("/auth/authenticateByToken", { token })).data.jwt;
  };
  expect((await readUser(await renew(0))).status).toBe(401);
  expect((await readUser(await renew(60))).status).toBe(200);
  expect((await stand.post("/auth/authenticateByToken", { token: "strange" })).status).toBe(401);
});

test("a guarded number gets its code once the captcha is solved", async () => {
  const ask = (captchaToken?: string) =>
    stand.post("/auth/startAuthSessionByPhoneV4", { phone: GUARDED, captchaToken });
  expect((await ask()).error.code).toBe("ResourceExhausted");
  const { data: captcha } = await stand.post("/captcha/getCaptchaImage", { action: "auth_by_phone" });
  const input = readCaptcha(captcha.content);
  const { data: pass } = await stand.post("/captcha/verifyCaptcha", { id: captcha.id, input });
  expect((await ask(pass.token)).status).toBe(200);
  expect((await stand.post("/captcha/verifyCaptcha", { id: captcha.id, input })).error.code).toBe("InvalidArgument");
});

test("an account to confirm opens through the identity service, or makes room for a new one", async () => {
  const { data: phone } = await stand.post("/auth/startAuthSessionByPhoneV4", { phone: TO_CONFIRM });
  const previous_session = { id: phone.session_id, state: phone.state, source: "phone" };
  const recreate = () => stand.post("/auth/recreateUserV2", { session: previous_session });
  expect((await recreate()).error.code).toBe("InvalidState");
  const code = Number((await stand.control("GET", "codes"))[TO_CONFIRM]);
  const check = await stand.post("/auth/getTokenByPhoneCodeV2", { code, session_id: phone.session_id, device_id: "1" });
  expect(check.error).toMatchObject({ code: "AccountVerificationRequired", data: { phone: "+7 (900) 000-00-03" } });

  const { data: login } = await stand.post("/auth/startAuthSessionV3", { auth_level: 1 });
  const confirm = (hash: string) =>
    stand.post("/auth/getTokenV2", {
      code: hash,
      session_id: login.session_id,
      state: login.state,
      redirect_uri: "velora://velora.example/auth",
      previous_session,
    });
  expect((await confirm("5d1f0c7e9b")).error.code).toBe("AccountNotMatch");
  expect((await recreate()).data.jwt).toBeTruthy();
  expect((await confirm("a83e26f41c")).error.code).toBe("CheckCodeExpired");
});

test("an identity that belongs to another account is taken over only when the user gives that one up", async () => {
  const anna = await stand.signIn(ANNA);
  const { data: login } = await anna.post("/auth/startAuthSessionV3", { auth_level: 1 });
  const session = { session_id: login.session_id, state: login.state };
  const link = { ...session, code: "5d1f0c7e9b", redirect_uri: "velora://velora.example/auth" };
  expect((await stand.post("/auth/getTokenV2", link)).error.code).toBe("UserAlreadyExists");
  expect((await anna.post("/auth/upgradeUserV2", session)).data.jwt).toBeTruthy();
  expect((await stand.post("/auth/getTokenV2", link)).data.token).toBeTruthy();
});

test("favourites, saved searches and the user's name are kept for him alone", async () => {
  const anna = await stand.signIn(ANNA);
  const other = await stand.signIn("79000000002");
  const { data: before } = await anna.post("/favorites/getFavoriteCars");
  await anna.post("/favorites/addFavoriteCar", { cars_ids: [10_100] });
  await anna.post("/favorites/removeFavoriteCar", { car_id: before.cars[0].id });
  const { data: after } = await anna.post("/favorites/getFavoriteCars");
  expect(after.cars).toEqual([...before.cars.slice(1), { id: 10_100 }]);
  expect((await other.post("/favorites/getFavoriteCars")).data.cars ?? []).toEqual([]);

  await other.post("/users/updateUserInfoV2", { info: { given_name: "Игорь", family_name: "Ким", middle_name: "" } });
  expect((await other.post("/users/getUserByID", { view: 2 })).data.user.given_name).toBe("Игорь");
  expect((await other.post("/users/getUserByID", { view: 2, extra: 1 })).status).toBe(400);

  await other.post("/users/deleteUserV2");
  expect((await other.post("/users/getUserByID", { view: 2 })).status).toBe(401);
});

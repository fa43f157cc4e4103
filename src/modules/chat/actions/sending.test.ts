import { RestV2 } from "@/api";
import { INFOCAR_CREATE_LOCAL_EVENT } from "@/modules/infocar/types";
import { chatActions } from ".";
import { func, MINUTE, pass, startApp } from "./testApp";
import { createTestServer, type TestServer, USER } from "./testServer";

const chats = {
  anna: { key: "anna" },
  boris: { key: "boris" },
};

const tokens = ["tokenKavo"];
const file = (name: string, fileType: string) => ({ id: name, uri: `file://${name}`, fileType, properties: { name } });

/** The other requests of the chat: which were made, and which of them fail. */
let rest: { name: string; params?: object }[];
let failing: (name: string, params: { file?: { uri: string } }) => boolean;

async function begin(server: TestServer = createTestServer()) {
  const app = await startApp(server, { chats });
  app.open("anna");
  await pass(100);
  rest = [];
  return { server, app };
}

beforeEach(() => {
  jest.useFakeTimers({ now: 1_800_000_000_000 });
  failing = () => false;
  jest.spyOn(RestV2, "request").mockImplementation(async (name: string, params?: object) => {
    rest.push({ name, params });
    if (failing(name, params ?? {})) throw new Error("refused");
    if (name !== "uploadFile") return { can: true };
    const { properties, fileType } = (params as { file: ReturnType<typeof file> }).file;
    return { url: `https://files/${properties.name}`, client_filename: properties.name, mime_type: fileType };
  });
});
afterEach(async () => {
  await pass(10 * MINUTE);
  jest.restoreAllMocks();
  jest.useRealTimers();
});

const uploads = () =>
  rest.flatMap(({ name, params }) => (name === "uploadFile" ? (params as { file: { uri: string } }).file.uri : []));

test("pictures go out as one message and documents each as one; what has failed needs no second upload", async () => {
  const { server, app } = await begin();
  const picked = { 0: file("a.png", "image/png"), 1: file("b.pdf", "application/pdf"), 2: file("c.png", "image/png") };
  server.fate = () => "refused";
  void app.store.dispatch(chatActions.onSendMessage({ fileSource: picked }, func));
  expect(app.shown().map(({ fileSource }) => Object.keys(fileSource ?? {}))).toEqual([["0", "2"], ["1"]]);
  await pass(MINUTE);
  expect(uploads().sort()).toEqual(["file://a.png", "file://b.pdf", "file://c.png"]);
  expect(app.failed("anna")).toHaveLength(2);

  server.fate = () => "arrives";
  for (const { id } of app.failed("anna")) app.sendAgain(Number(id));
  await pass(MINUTE);
  expect(uploads()).toHaveLength(3);
  const picture = (name: string) => ({ t: "image", d: { link: `https://files/${name}`, name, mime: "image/png" } });
  expect(server.messages("anna")).toMatchObject([
    { t: "images_pack", d: { images: [picture("c.png"), picture("a.png")] } },
    { t: "document", d: { link: "https://files/b.pdf", name: "b.pdf", mime: "application/pdf" } },
  ]);
  expect(app.shown()).toHaveLength(2);
});

test("after an upload that fails the other documents wait to be sent again, too", async () => {
  const { server, app } = await begin();
  failing = (_name, { file: sent }) => sent?.uri === "file://b.pdf";
  const documents = Object.fromEntries(
    ["a.pdf", "b.pdf", "c.pdf"].map((name) => [name, file(name, "application/pdf")]),
  );
  void app.store.dispatch(chatActions.onSendMessage({ fileSource: documents }, func));
  await pass(MINUTE);
  expect(uploads()).toEqual(["file://c.pdf", "file://b.pdf"]);
  expect(server.messages("anna")).toHaveLength(1);
  expect(app.failed("anna")).toHaveLength(2);
});

test("a bot gets one answer, however often its button is pressed, in the chat where that stood", async () => {
  const { server, app } = await begin();
  server.isSlow = true;
  const answer = { text: "Да", delay_call_name: "remind", delay_call_period: 5 };
  void app.store.dispatch(chatActions.onAnswerBot(answer, func));
  void app.store.dispatch(chatActions.onAnswerBot(answer, func));
  app.open("boris");
  server.isSlow = false;
  server.settle();
  await pass(MINUTE);
  expect(server.asked.filter(({ m }) => m === "SetButtonSelected")).toEqual([
    { m: "SetButtonSelected", topic: "anna", user_id: String(USER), seq: 0, answer: "Да" },
  ]);
  expect(server.texts("anna")).toEqual(["Да"]);
  expect(server.texts("boris")).toEqual([]);
  const call = { session_id: "anna", name: "remind", period_in_minutes: 5, user_id: USER };
  expect(rest).toEqual([{ name: "addChatDelayCall", params: expect.objectContaining({ ...call, tokens }) }]);
});

test("an answer to a bot stands in the chat at once, fails like a message, and is told also when sent again", async () => {
  const { server, app } = await begin();
  app.drop();
  void app.store.dispatch(chatActions.onAnswerBot({ text: "Да", delay_call_name: "remind" }, func));
  expect(app.shown()).toMatchObject([{ text: { text: "Да" }, isNotSend: true }]);
  await pass(MINUTE);
  const [{ id }] = app.failed("anna");

  app.connect();
  server.asked.length = 0;
  server.fate = () => "refused";
  app.sendAgain(Number(id));
  await pass(MINUTE);
  server.fate = () => "arrives";
  app.sendAgain(Number(app.failed("anna")[0].id));
  await pass(MINUTE);
  expect(server.texts("anna")).toEqual(["Да"]);
  expect(server.asked.filter(({ m }) => m === "SetButtonSelected")).toHaveLength(1);
  expect(rest.map(({ name }) => name)).toEqual(["addChatDelayCall"]);
});

test("what a bot won't take goes out as a message", async () => {
  const { server, app } = await begin();
  failing = (name) => name === "startContext";
  void app.store.dispatch(chatActions.startBot({ text: "Проверьте VIN", context_name: "autohistory" }, func));
  await pass(MINUTE);
  expect(rest.map(({ name }) => name)).toEqual(["canStartContext", "startContext"]);
  expect(server.texts("anna")).toEqual(["Проверьте VIN"]);
});

test("what a guest wanted to say is said once, when his chat is open", async () => {
  const server = createTestServer();
  const app = await startApp(server, { chats });
  const request = { nameAction: "chat.onSendMessage", paramsAction: { text: "Хочу кредит" } };
  app.store.dispatch({ type: INFOCAR_CREATE_LOCAL_EVENT, payload: { id: "anna", ...request } });
  server.isSlow = true;
  app.open("anna");
  await pass(100);
  app.open("boris");
  server.isSlow = false;
  server.settle();
  await pass(MINUTE);
  expect(app.chat().localRequest).toEqual({ anna: request });

  app.open("anna");
  app.connect();
  await pass(MINUTE);
  app.connect();
  await pass(MINUTE);
  expect(server.texts("anna")).toEqual(["Хочу кредит"]);
  expect(server.texts("boris")).toEqual([]);
});

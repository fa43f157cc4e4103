import { RestV2 } from "@/api";
import { Toast } from "@/library/Toast";
import { fromDecode } from "@/library/Utils/text";
import { Deeplink } from "@/services/Deeplink";
import { Navigation } from "@/services/Navigation";
import { makeTestStore } from "@/start/testStore";
import { getMethods } from "@/store/methods";
import { pollsActions } from "./actions";

const func = getMethods();
const name = "qualification";
const questions = (alias: string, more = {}) => ({
  name,
  first_question: { alias, title: alias, answers: [{ id: 1, alias: "yes", title: "Да", question: null }] },
  ...more,
});

/** A store, what was dispatched, and a server that gives these answers one after the other. */
function begin(...answers: unknown[]) {
  const passed: string[] = [];
  const store = makeTestStore({
    nav: ({ type }) => void (type.startsWith("Polls/") && passed.push(type.replace("Polls/POLLS_", ""))),
  });
  const request = jest.spyOn(RestV2, "request").mockImplementation(async () => {
    const answer = answers.shift();
    if (answer instanceof Error) throw answer;
    return answer;
  });
  return {
    passed,
    request,
    load: () => store.dispatch(pollsActions.onLoadPolls({ name }, func)),
    send: () => store.dispatch(pollsActions.onCompletePolls({ name, ids: [1], deeplink: "link" }, func)),
    known: () => store.getState().polls.polls.map((poll) => poll.first_question.alias),
    isComplete: () => Boolean(store.getState().app.pollsCompleted[name]),
  };
}

beforeEach(() => {
  jest.useFakeTimers();
  jest.spyOn(Toast, "short").mockImplementation();
  jest.spyOn(Deeplink, "onLinking").mockResolvedValue();
  jest.spyOn(Navigation, "getOpening").mockReturnValue("polls:1");
});
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

test("a newer copy of a poll takes the place of the old one; without any the screen closes", async () => {
  const damaged = fromDecode(questions("", { first_question: "none" }));
  const { load, known, passed } = begin(
    damaged,
    fromDecode(questions("old")),
    new Error("offline"),
    fromDecode(questions("new")),
  );
  const wait = async () => {
    const loading = load();
    await jest.runAllTimersAsync();
    await loading;
  };
  await wait();
  expect(passed).toEqual(["LOAD_START", "LOAD_FAILD", "CLOSE"]);
  await wait();
  await wait();
  expect(known()).toEqual(["old"]);
  await wait();
  expect(known()).toEqual(["new"]);
  expect(passed.filter((type) => type === "CLOSE")).toHaveLength(1);
});

test("answers are sent once; the poll is complete when the server has them, and then leads on", async () => {
  const { send, passed, request, isComplete } = begin(new Error("offline"), { success: true });
  await send();
  expect(passed.splice(0)).toEqual(["SET_ANSWERS_START", "SET_ANSWERS_FAILD"]);
  expect(isComplete()).toBe(false);
  expect(Deeplink.onLinking).not.toHaveBeenCalled();
  expect(Toast.short).toHaveBeenCalledTimes(1);

  request.mockClear();
  await Promise.all([send(), send()]);
  expect(request).toHaveBeenCalledTimes(1);
  expect(passed).toEqual([
    "SET_ANSWERS_START",
    "SET_POLL_COMPLETE",
    "SET_ANSWERS_SUCCESS",
    "CLOSE",
    "SHOW_SUCCESS_MODAL",
  ]);
  expect(isComplete()).toBe(true);
  expect(Deeplink.onLinking).toHaveBeenCalledTimes(1);
});

test("a poll that the server takes no answers to any more ends without thanks", async () => {
  const { send, passed, isComplete } = begin({ success: false });
  await send();
  expect(passed).toEqual(["SET_ANSWERS_START", "SET_POLL_COMPLETE", "SET_ANSWERS_FAILD", "CLOSE"]);
  expect(isComplete()).toBe(true);
  expect(Deeplink.onLinking).toHaveBeenCalledTimes(1);
});

test("who has left the poll while his answers were under way isn't taken elsewhere", async () => {
  const { send, passed, isComplete } = begin({ success: true });
  const sending = send();
  jest.mocked(Navigation.getOpening).mockReturnValue("search:1");
  await sending;
  expect(passed.at(-1)).toBe("SET_ANSWERS_SUCCESS");
  expect(isComplete()).toBe(true);
  expect(Deeplink.onLinking).not.toHaveBeenCalled();
});

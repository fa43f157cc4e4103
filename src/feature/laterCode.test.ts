import { CANCELLED } from "@/api";
import { makeTestStore } from "@/start/testStore";
import { forgetUser } from "@/store/memory";
import { laterCode } from "./laterCode";

const said: string[] = [];
const say =
  ({ word }: { word: string; infoUrl?: { isFromOutside: boolean } }) =>
  () => {
    said.push(word);
    return word.toUpperCase();
  };

function setUp() {
  said.length = 0;
  let arrive = () => {};
  const load = jest.fn(
    () =>
      new Promise<{ group: { say: typeof say; hush: typeof say } }>((resolve) => {
        arrive = () => resolve({ group: { say, hush: say } });
      }),
  );
  const store = makeTestStore();
  const call = (method: typeof say, word: string) => store.dispatch(method({ word }));
  return { later: laterCode(load), load, store, call, arrive: () => arrive() };
}

test("calls that come before the code wait for it, then run in their order; it is fetched once", async () => {
  const { later, load, call, arrive } = setUp();
  const group = later.group("group");
  const answers = [call(group.say, "one"), call(group.hush, "two"), call(group.say, "three")];
  await Promise.resolve();
  expect(said).toEqual([]);

  arrive();
  expect(await Promise.all(answers)).toEqual(["ONE", "TWO", "THREE"]);
  expect(call(group.say, "four")).toBe("FOUR");
  expect(said).toEqual(["one", "two", "three", "four"]);
  expect(load).toHaveBeenCalledTimes(1);
});

test("what a user has asked for before the code came isn't done for the next, unless it is for all", async () => {
  const { later, call, store, arrive } = setUp();
  const group = later.group("group", {}, ["hush"]);
  const open = () => store.dispatch(group.say({ word: "a link", infoUrl: { isFromOutside: true } }));
  const answers = [call(group.say, "mine"), call(group.hush, "everybody's"), open()];
  forgetUser();
  arrive();
  expect(await Promise.allSettled(answers)).toMatchObject([
    { reason: CANCELLED },
    { value: "EVERYBODY'S" },
    // The server may have ended the login of whoever has opened it.
    { value: "A LINK" },
  ]);
});

test("what is given at once is used at once, without the code", () => {
  const { later, load, call } = setUp();
  expect(call(later.group("group", { say }).say, "now")).toBe("NOW");
  expect(load).not.toHaveBeenCalled();
});

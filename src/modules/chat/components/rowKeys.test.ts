import type { ChatViewMessage } from "../view";
import { keepKeys, keyOf } from "./rowKeys";

const say = (_id: number | string, text = "Да"): ChatViewMessage => ({ _id, text, createdAt: 0, user: { _id: 7 } });

test("the server's copy goes on in the row of the user's own, and no two messages ever share one", () => {
  const older = Array.from({ length: 40 }, (_, place) => say(`m${place}`));
  const own = [say(1), ...older];
  const written = keepKeys(new Map(), older, own);
  const sent = [say("m"), ...older];
  const keys = keepKeys(written, own, sent);
  expect(keyOf(sent[0], keys)).toBe("1");
  for (const [list, known] of [
    [own, written],
    [sent, keys],
  ] as const) {
    expect(new Set(list.map((message) => keyOf(message, known))).size).toBe(list.length);
  }
});

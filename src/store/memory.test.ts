import { PROFILE_LOGOUT } from "@/modules/profile/types";
import { makeTestStore } from "@/start/testStore";
import { perUser } from "./memory";

const drafts = perUser(() => new Map<string, string>());

test("a logout forgets what modules keep for a user, and leaves running jobs their own", () => {
  const store = makeTestStore();
  const first = drafts();
  first.set("car", "Anna's");
  expect(drafts().get("car")).toBe("Anna's");
  store.dispatch({ type: PROFILE_LOGOUT });
  first.set("later", "Anna's, too");
  expect(drafts().size).toBe(0);
  drafts().set("car", "Boris's");
});

test("so does the end of a test", () => {
  expect(drafts().size).toBe(0);
});

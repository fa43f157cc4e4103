import { createReducer } from "@/store/createReducer";

test("an unhandled action returns the same object; a handled one sees its payload, or an empty record", () => {
  const reducer = createReducer(
    { count: 1 },
    {
      "Counter/ADD": (state, { by = 1 }: { by?: number }) => ({ count: state.count + by }),
    },
  );
  const first = reducer(undefined, { type: "@@INIT" });
  expect(first).toEqual({ count: 1 });
  expect(reducer(first, { type: "constructor" })).toBe(first);
  expect(reducer(first, { type: "Counter/ADD", payload: { by: 4 } })).toEqual({ count: 5 });
  expect(reducer(first, { type: "Counter/ADD" })).toEqual({ count: 2 });
});

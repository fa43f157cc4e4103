import { APP_FIRST_RUN, APP_SAFE_AREA, APP_SET_PERMISSION } from "./app/types";
import { createReducer } from "./createReducer";

test("an unhandled action returns the same object; a handled one sees its payload, or an empty record", () => {
  const reducer = createReducer(
    { height: 1 },
    {
      [APP_SAFE_AREA]: (_state, { height }) => ({ height }),
      [APP_SET_PERMISSION]: (_state, flags) => ({ height: Object.keys(flags).length }),
    },
  );
  const first = reducer(undefined, { type: "@@INIT" });
  expect(first).toEqual({ height: 1 });
  expect(reducer(first, { type: "constructor" })).toBe(first);
  expect(reducer(first, { type: APP_FIRST_RUN })).toBe(first);
  expect(reducer(first, { type: APP_SAFE_AREA, payload: { height: 4 } })).toEqual({ height: 4 });
  expect(reducer(first, { type: APP_SET_PERMISSION })).toEqual({ height: 0 });
});

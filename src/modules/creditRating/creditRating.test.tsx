import { act, cleanup, render, screen } from "@testing-library/react";
import { OFFERS_SET_CREDIT_RATING_SUCCESS } from "@/modules/offers/types";
import { Analytics } from "@/services/Analytics";
import { Deeplink } from "@/services/Deeplink";
import { Navigation } from "@/services/Navigation";
import { makeTestStore, restoreSlices } from "@/start/testStore";
import { StoreProvider } from "@/store/StoreProvider";
import { CreditRatingScreen } from "./CreditRatingScreen";

beforeEach(() => {
  jest.useFakeTimers();
  jest.spyOn(Navigation, "getTargetScreen").mockReturnValue("creditRating");
});
afterEach(() => {
  cleanup();
  jest.restoreAllMocks();
});

const pass = (seconds: number) => act(() => jest.advanceTimersByTimeAsync(seconds * 1000));

/** What happens on the screen, with the second in which it does. A rating comes at its own second. */
async function wait(ratings: Record<number, string>, stored?: string) {
  const seen: string[] = [];
  let second = 0;
  const note = (text: string) => void seen.push(`${second} ${text}`);
  jest.spyOn(Analytics, "customEvent").mockImplementation((name, params) => note(`${name} ${params?.status}`));
  jest.spyOn(Deeplink, "onLinking").mockImplementation(async (link) => note(String(link).replace(/.*\/app/, "")));
  const store = makeTestStore({ nav: ({ type }) => type.startsWith("CreditRating/") && note(type.slice(27)) });
  restoreSlices(store, { user: { creditPotential: { status: stored } } });
  render(
    <StoreProvider store={store}>
      <CreditRatingScreen componentId="creditRating" />
    </StoreProvider>,
  );
  expect(screen.getByText(/^Секундочку/)).toBeTruthy();
  for (; second <= 26 && !seen.some((line) => line.includes("CLOSE")); second += 1) {
    const status = ratings[second];
    const creditRating = { status };
    if (status) act(() => void store.dispatch({ type: OFFERS_SET_CREDIT_RATING_SUCCESS, payload: { creditRating } }));
    await pass(second === 0 ? 0 : 1);
  }
  return seen;
}

const popup = `/popup?id=${encodeURIComponent("posСreditInfo")}&from_label=from_main`;

test.each([
  ["a stored one", {}, "low", ["5 credit_rating low", "5 CLOSE_LOADING_SCREEN", "5 OPEN_LOW_RATING_SCREEN"]],
  ["an early one", { 1: "high" }, undefined, ["5 credit_rating high", `5 ${popup}`, "5 CLOSE_LOADING_SCREEN"]],
  [
    "a late one",
    { 12: "medium" },
    undefined,
    ["12 credit_rating medium", "12 CLOSE_LOADING_SCREEN", "12 OPEN_LOW_RATING_SCREEN"],
  ],
  [
    "none without the user's consent",
    { 7: "no_consent" },
    undefined,
    ["7 credit_rating no_consent", "7 CLOSE_LOADING_SCREEN", "7 OPEN_NO_RATING_SCREEN"],
  ],
  [
    "one that says nothing",
    { 3: "undefined" },
    undefined,
    ["5 credit_rating undefined", "25 CLOSE_LOADING_SCREEN", "25 OPEN_NO_RATING_SCREEN"],
  ],
  ["none at all", {}, undefined, ["25 CLOSE_LOADING_SCREEN", "25 OPEN_NO_RATING_SCREEN"]],
])("the rating decides what opens: %s", async (_, ratings, stored, seen) => {
  expect(await wait(ratings, stored)).toEqual(seen);
});

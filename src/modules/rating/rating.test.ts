import { RestV2 } from "@/api";
import { ANALYTICS_EVENT_TYPE } from "@/library/constants/analytics";
import { Toast } from "@/library/Toast";
import { Analytics } from "@/services/Analytics";
import { Config } from "@/services/Config";
import { Deeplink } from "@/services/Deeplink";
import { Firebase } from "@/services/Firebase";
import { Navigation } from "@/services/Navigation";
import { makeTestStore, restoreSlices } from "@/start/testStore";
import { getMethods } from "@/store/methods";
import type { PlainAction } from "@/store/types";
import { ratingActions } from "./actions";
import { outcomeOf } from "./store";

const func = getMethods();
const DAY = 24 * 60 * 60 * 1000;
const NOW = Date.parse("2026-05-20T12:00:00Z");
const LINK = "https://store.example/velora";

function begin(optionsReport = {}) {
  const done: PlainAction[] = [];
  const store = makeTestStore({ nav: (action) => void done.push(action) });
  restoreSlices(store, { options: { optionsReport: { isShow: true, lastDate: 0, rating: 0, ...optionsReport } } });
  done.length = 0;
  const events = jest.spyOn(Analytics, "customEvent").mockReturnValue();
  return {
    store,
    events: () => events.mock.calls.splice(0),
    done: () => done.splice(0).map(({ type }) => type.replace("Rating/RATING_", "")),
    report: () => store.getState().options.optionsReport,
  };
}

beforeEach(() => jest.useFakeTimers({ now: NOW }));
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
  Config.config.deeplink.storeRatingLinks = {};
});

test("the stars come once after the tenth car, over its card alone, and again when some days have passed", async () => {
  const front = jest.spyOn(Navigation, "getTargetScreen").mockReturnValue("infocar");
  const { store, done, report } = begin();
  const look = async (cars: number, ms = 1500) => {
    for (let car = 0; car < cars; car += 1) await store.dispatch(ratingActions.checkStart({}, func));
    await jest.advanceTimersByTimeAsync(ms);
    return done();
  };
  expect(await look(9)).toEqual([]);
  expect(await look(1, 1499)).toEqual([]);
  expect(await look(2, 1499)).toEqual([]);
  front.mockReturnValue("chat");
  expect(await look(0, 1)).toEqual([]);
  front.mockReturnValue("infocar");
  expect(await look(1, 1499)).toEqual([]);
  expect(await look(0, 1)).toEqual(["OPEN_RETING"]);

  await store.dispatch(ratingActions.onRecallLater({}, func));
  const { lastDate } = report();
  done();
  jest.setSystemTime(lastDate + 5 * DAY);
  expect(await look(1)).toEqual([]);
  jest.setSystemTime(lastDate + 5 * DAY + 1);
  expect(await look(1)).toEqual(["OPEN_RETING"]);

  await store.dispatch(ratingActions.onCloseRating({ rating: 0, isRefused: true }, func));
  jest.setSystemTime(NOW + 100 * DAY);
  done();
  expect(await look(1)).toEqual([]);
  // Whoever asks for them gets them.
  await store.dispatch(
    ratingActions.onInitDeeplink({ infoUrl: { url: "", ending: "", parameters: {}, isInApp: true } }, func),
  );
  expect(done()).toEqual(["OPEN_RETING"]);
});

const { onCloseRating, onRecallLater, onOpenFeedback, onOpenStore } = ratingActions;
test.each([
  ["Не хочу", onCloseRating({ rating: 2 }, func), { isShow: false, rating: 2 }, []],
  ["Больше не спрашивать", onCloseRating({ rating: 0, isRefused: true }, func), { isShow: false, rating: 4 }, []],
  ["a swipe before any star", onCloseRating({ rating: 0 }, func), { isShow: true, rating: 4 }, []],
  ["Напомнить позже", onRecallLater({}, func), { isShow: true, rating: 4 }, []],
  ["Написать отзыв", onOpenFeedback({ rating: 1 }, func), { isShow: false, rating: 1 }, ["OPEN_FEEDBACK"]],
  ["Поставить оценку", onOpenStore({ rating: 5 }, func), { isShow: false, rating: 5 }, [LINK]],
])("%s", async (_answer, operation, saved, next) => {
  Config.config.deeplink.storeRatingLinks = { Velora: { link: LINK } };
  const opened = jest.spyOn(Deeplink, "onLinking").mockResolvedValue();
  const { store, done, report } = begin({ rating: 4 });
  await store.dispatch(operation);
  expect(report()).toEqual({ ...saved, lastDate: NOW });
  await jest.runAllTimersAsync();
  expect([...done(), ...opened.mock.calls.map(([link]) => link)]).toEqual(["SAVE_RATING", "CLOSE_OVERLAY", ...next]);
});

test.each([
  [3, 3, true, "badFeedback"],
  [4, 5, true, "goodFeedback"],
  [4, 4, true, "goodStore"],
  [5, 5, true, "goodStore"],
  [5, 5, false, "goodFeedback"],
])("%i stars with the threshold %i, a store: %s", (stars, threshold, hasStore, outcome) => {
  expect(outcomeOf(stars, threshold, hasStore)).toBe(outcome);
});

test("feedback tells of the device and the stars; when it fails, the form stays", async () => {
  const { store, done, events } = begin({ rating: 3 });
  restoreSlices(store, { app: { infoDevice: { model: "X5" } } });
  done();
  jest.spyOn(Firebase, "messaging", "get").mockReturnValue({ fcmToken: "push" } as typeof Firebase.messaging);
  const request = jest.spyOn(RestV2, "request").mockRejectedValueOnce(new Error("offline")).mockResolvedValue({});
  const written = { email: "me@velora.example", description: "Мало фильтров" };
  const send = () => store.dispatch(ratingActions.onSendFeedback(written, func));
  const toast = jest.spyOn(Toast, "short").mockReturnValue();
  await send();
  expect(done()).toEqual(["SEND_RATING", "SEND_RATING_FAILD"]);
  expect(toast).toHaveBeenCalledWith("Не удалось отправить отзыв. Попробуйте ещё раз");
  await send();
  expect(done()).toEqual(["SEND_RATING", "SEND_RATING_SUCCESS", "FEEDBACK_CLOSE_MODAL", "OPEN_TOAST"]);
  expect(request).toHaveBeenLastCalledWith("feedback", {
    ...written,
    rating: 3,
    type: "review",
    environment: "stage",
    device_info: expect.objectContaining({ user_id: null, model: "X5", fcmToken: "push" }),
  });
  expect(events()).toContainEqual([
    ANALYTICS_EVENT_TYPE.RATING_SEND_REVIEW_FORM,
    { rating: 3, email: true, description: true },
  ]);
});

import { app } from "@/start/app";
import {
  FIREBASE_MASSEGING_NOTIFICATION_OPEN_CHAT,
  FIREBASE_MASSEGING_NOTIFICATION_OPEN_EDIT_ADS,
  FIREBASE_MASSEGING_NOTIFICATION_UPDATE_ADS,
  RESET_ROOT_STORAGE,
} from "@/store/app/types";

const { ad, chat } = app.parts.slices;
const start = { type: "@@INIT" };
const message = { id: 1, time: 0, userId: 1, text: { text: "Привет" } };

test("a push about a review changes the ad that the app holds, and only that", () => {
  const known = { ...ad(undefined, start), isEdit: true, cars: { 7: { car_id: 7, is_published: true } } };
  const review = (id: number) => ({
    type: FIREBASE_MASSEGING_NOTIFICATION_UPDATE_ADS,
    payload: { id, review_result: "rejected", review_comments_count: 0, is_published: false },
  });
  expect(ad(known, review(8))).toBe(known);
  expect(ad(known, review(7))).toEqual({
    ...known,
    isEdit: false,
    cars: { 7: { car_id: 7, is_published: true, last_review_result: "rejected", moderation_status: "done" } },
  });

  const edited = ad(known, { type: FIREBASE_MASSEGING_NOTIFICATION_OPEN_EDIT_ADS, payload: { id: 7 } });
  expect(edited.targetEditAd).toBe(known.cars[7]);
});

test("a push that opens a chat leaves the open one; an earlier version's chats are taken over", () => {
  const open = { ...chat(undefined, start), targetIdChat: "a", targetMessages: { 1: message } };
  const pushed = chat(open, { type: FIREBASE_MASSEGING_NOTIFICATION_OPEN_CHAT });
  expect(pushed).toMatchObject({ targetIdChat: undefined, targetMessages: {} });

  const reset = (oldState: object) => chat(open, { type: RESET_ROOT_STORAGE, payload: { oldState } });
  expect(reset({ chat: { genId: 9 } })).toEqual({ ...open, genId: 9 });
  expect(reset({ user: {} })).toBe(open);
});

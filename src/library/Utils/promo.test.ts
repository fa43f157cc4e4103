import { checkIsShowBanner, composeFeed, type FeedStep, findOnboarding } from "./promo";
import { getAdStatus, getModarationLabel } from "./status";

test("a gallery is mixed by its pattern and leaves the feeds as they were", () => {
  const feeds = { image: ["i1", "i2", "i3"], youtube: ["v1", "v2"] };
  const step = (type: string, modificator: FeedStep["modificator"]): FeedStep => ({ type, modificator });
  const feedPattern = [
    step("image", "single"),
    step("youtube", "single"),
    step("unknown", "multiple"),
    step("image", "multiple"),
    step("image", "single"),
    step("youtube", "multiple"),
  ];
  const getFeedName = (type: string) => (type === "unknown" ? undefined : type);
  expect(composeFeed({ feedPattern, getFeedName, feeds })).toEqual(["i1", "v1", "i2", "i3", "v2"]);
  expect(feeds.image).toHaveLength(3);
});

test("a banner shows when every condition allows the value", () => {
  const car = { year: 2020, seller: { type: "b2c" } };
  const conditions: (Record<string, string[]> | undefined)[] = [
    undefined,
    { year: ["2020"], type: ["b2c"] },
    { year: ["2020"], type: ["c2c"] },
    { absent: ["1"] },
  ];
  expect(conditions.map((condition) => checkIsShowBanner(car, condition))).toEqual([true, true, false, false]);
});

const links = {
  any: { link: "host/credit", popupId: "first", redirectLink: "to first" },
  offers: { link: "host/credit?mod='credit'", popupId: "second", redirectLink: "to second" },
};

test.each([
  ['https://host/credit?mod="credit"', { mod: "credit" }, "to second"],
  ["https://host/credit?mod=%27credit%27", { mod: "credit" }, "to second"],
  ["https://host/credit?mod='credit'", { mod: "other" }, "to first"],
  ["https://host/credit?mod='credit'", { mod: "credit", is_show_onboarding: false }, undefined],
  ["https://host/cars", {}, undefined],
])("the link %p with %p leads to %p", (url, parameters, expected) => {
  expect(findOnboarding(url, parameters, { first: {}, second: {} }, links)).toBe(expected);
  expect(findOnboarding(url, parameters, {}, links)).toBeUndefined();
});

test.each([
  ["pending", "", true, "draft", "AD_DRAFT"],
  ["in_progress", "", true, "inprogress", "AD_IN_PROGRESS"],
  ["new", "", true, "inprogress", "AD_CHECK"],
  ["done", "rejected", true, "approved", "AD_BLOCKED"],
  ["done", "blocked", true, "blocked", "AD_BLOCKED"],
  ["done", "approved", true, "published", "AD_PUBLISHED"],
  ["done", "approved", false, "unpublished", "AD_UNPUBLISH"],
])("an ad with %p, %p, published %p is %p, %p", (moderation, review, isPublished, status, label) => {
  expect([getAdStatus(moderation, review, isPublished), getModarationLabel(moderation, review, isPublished)]).toEqual([
    status,
    label,
  ]);
});

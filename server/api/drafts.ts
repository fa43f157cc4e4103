import { carFields } from "../data/adCars";
import type { Ad } from "../data/ads";
import type { World } from "../data/world";
import { type Family, personal } from "../endpoint";
import { integer, list, matching, oneOf, optional, shaped, text } from "../input";
import { unpublishReasons } from "./catalog";

/** What an ad's text must not hold. */
const FOULS: [name: string, pattern: RegExp][] = [
  ["номер телефона", /(\+7|\b8)[\s(-]*\d{3}[\s)-]*\d{3}[\s-]*\d{2}[\s-]*\d{2}/],
  ["ссылка", /https?:\/\/|www\./i],
  ["адрес почты", /\S+@\S+\.\w+/],
];

// Texts and flags that say nothing aren't sent.
const filled = optional(matching(/./));
const set = optional(oneOf(true));

const STEP = /^app:(data|options|city|price|photo|description|preview)$/;

const describeDraft = ({ ads }: World, ad: Ad) => ({
  car_data: ads.describeCar(ad),
  review_data: ad.review_data,
  created_at: ad.created_at,
  reviewer: ad.last_review_result ? "moderator" : null,
});

export const drafts: Family = {
  "/drafts/createDraft": personal(
    { vin: filled, bodyNumber: filled, reg_number: filled, not_prefill: set },
    (numbers, account, { world }) => {
      const { ad, isKnown } = world.ads.create(account, numbers);
      return {
        draft: { car_id: ad.car_id, ...describeDraft(world, ad), is_prefilled: isKnown },
        draft_prefilled: isKnown,
      };
    },
  ),

  "/drafts/updateDraft": personal(
    {
      car_id: integer,
      data: shaped({ ...carFields, option_ids: list(integer), images: carFields.images.optional }),
      temp_save: set,
      last_step: optional(matching(STEP)),
    },
    ({ car_id, data, temp_save }, account, { world }) => {
      const ad = world.ads.find(account, car_id);
      world.ads.save(ad, data);
      if (!temp_save) world.ads.publish(ad);
    },
  ),

  "/drafts/validateDraft": personal({ data: shaped(carFields) }, ({ data: { description = "" } }) => {
    const fouls = FOULS.filter(([, pattern]) => pattern.test(description)).map(([name]) => name);
    return fouls.length > 0 ? { description: { fouls } } : {};
  }),

  "/drafts/getCars": personal({ per_page: integer, page: integer }, ({ per_page, page }, account, { world }) => {
    const own = world.ads.of(account);
    const cars = own.slice((page - 1) * per_page, page * per_page).map(world.ads.present);
    return { cars: cars.length > 0 ? cars : undefined, total_count: own.length };
  }),

  "/drafts/getCar": personal({ car_id: integer }, ({ car_id }, account, { world }) => {
    const ad = world.ads.find(account, car_id);
    return {
      car: ad.isSaved ? { ...world.ads.present(ad), client_id: account.user.id } : undefined,
      last_draft: ad.hasDraft ? describeDraft(world, ad) : undefined,
    };
  }),

  "/drafts/publish": personal({ car_id: integer }, ({ car_id }, account, { world }) =>
    world.ads.publish(world.ads.find(account, car_id)),
  ),
  "/drafts/unpublish": personal(
    { car_id: integer, reason_code: oneOf(...unpublishReasons.map(({ code }) => code)), message: text },
    ({ car_id }, account, { world }) => world.ads.withdraw(world.ads.find(account, car_id)),
  ),
  "/drafts/deleteCar": personal({ car_id: integer }, ({ car_id }, account, { world }) =>
    world.ads.remove(world.ads.find(account, car_id)),
  ),
};

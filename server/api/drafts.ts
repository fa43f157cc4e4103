import { carFields } from "../data/adCars";
import { type Family, personal } from "../endpoint";
import { flag, id, number, optional, shaped, text } from "../input";

/** What an ad's text must not hold. */
const FOULS: [name: string, pattern: RegExp][] = [
  ["номер телефона", /(\+7|\b8)[\s(-]*\d{3}[\s)-]*\d{3}[\s-]*\d{2}[\s-]*\d{2}/],
  ["ссылка", /https?:\/\/|www\./i],
  ["адрес почты", /\S+@\S+\.\w+/],
];

const savedCar = shaped(carFields);

export const drafts: Family = {
  "/drafts/createDraft": personal(
    { vin: optional(text), bodyNumber: optional(text), reg_number: optional(text), not_prefill: optional(flag) },
    (numbers, account, { world }) => {
      const { ad, isKnown } = world.ads.create(account, numbers);
      return {
        draft: {
          car_id: ad.car_id,
          created_at: ad.created_at,
          reviewer: null,
          review_data: ad.review_data,
          car_data: world.ads.describeCar(ad),
          is_prefilled: isKnown,
        },
        draft_prefilled: isKnown,
      };
    },
  ),

  "/drafts/updateDraft": personal(
    { car_id: id, data: savedCar, temp_save: optional(flag), last_step: optional(text) },
    ({ car_id, data, temp_save }, account, { world }) => {
      const ad = world.ads.find(account, car_id);
      world.ads.save(ad, data);
      if (!temp_save) world.ads.publish(ad);
    },
  ),

  "/drafts/validateDraft": personal({ data: savedCar }, ({ data: { description = "" } }) => {
    const fouls = FOULS.filter(([, pattern]) => pattern.test(description)).map(([name]) => name);
    return fouls.length > 0 ? { description: { fouls } } : {};
  }),

  "/drafts/getCars": personal({ per_page: number, page: number }, ({ per_page, page }, account, { world }) => {
    const own = world.ads.of(account);
    return { cars: own.slice((page - 1) * per_page, page * per_page).map(world.ads.present), total_count: own.length };
  }),

  "/drafts/getCar": personal({ car_id: number }, ({ car_id }, account, { world }) => {
    const ad = world.ads.find(account, car_id);
    return {
      car: world.ads.present(ad),
      last_draft: {
        car_data: world.ads.describeCar(ad),
        review_data: ad.review_data,
        created_at: ad.created_at,
        reviewer: null,
      },
    };
  }),

  "/drafts/publish": personal({ car_id: id }, ({ car_id }, account, { world }) =>
    world.ads.publish(world.ads.find(account, car_id)),
  ),
  "/drafts/unpublish": personal({ car_id: id, reason_code: text, message: text }, ({ car_id }, account, { world }) =>
    world.ads.withdraw(world.ads.find(account, car_id)),
  ),
  "/drafts/deleteCar": personal({ car_id: number }, ({ car_id }, account, { world }) =>
    world.ads.remove(world.ads.find(account, car_id)),
  ),
};

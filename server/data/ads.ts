import { Refusal } from "../refusal";
import type { Account } from "./accounts";
import { type AdCar, describeCar, makeOffer, type SavedCar, saveFrom, saveRegistered, saveWhole } from "./adCars";
import { type Car, createOwnCars } from "./cars";
import { createRandom } from "./random";
import { daysAgo } from "./today";

const FIRST_ID = 20_001;
const MAX_CHECKS = 10;
const VIN = /^[A-HJ-NPR-Z\d]{17}$/;
const PLATE = /^[АВЕКМНОРСТУХ]\d{3}[АВЕКМНОРСТУХ]{2}\d{2,3}$/;

interface Remark {
  message: string;
}

/** Remarks by members of the car's data, sides of documents and photos. */
interface Review {
  price?: Remark;
  description?: Remark;
  documents?: Record<string, Record<string, Remark>>;
  images?: Record<string, Remark>;
}

export interface Ad extends AdCar {
  owner: Account;
  moderation_status: "pending" | "in_progress" | "done";
  last_review_result: "" | "approved" | "rejected" | "blocked";
  review_data: Review;
  /** A number check makes only a draft: it becomes an ad as soon as something of it is saved. */
  isSaved: boolean;
  /** Holds what the market hasn't got yet. */
  hasDraft: boolean;
  is_published: boolean;
  created_at: string;
}

/** The same number always names the same car. */
function identifyCar(number: string, cars: readonly Car[]): Car {
  const seed = [...number].reduce((sum, sign) => (sum * 31 + (sign.codePointAt(0) ?? 0)) | 0, 7);
  return createRandom(seed).pick(cars.filter((car) => !car.is_new));
}

export interface CarNumbers {
  vin?: string;
  bodyNumber?: string;
  reg_number?: string;
  not_prefill?: boolean;
}

/** What the number check answers instead of a draft. */
const CHECK = { onMarket: 201, tooMany: 202, ownDraft: 205, wrongNumber: 208 };

/** The plates А201АА77 to А208АА77 are refused with the code that they hold; of А200АА77 nothing is known. */
const SAMPLE = /^А(20\d)АА77$/;
const NOTHING_KNOWN = 200;

function refuseCheck(error_code: number, car_id = 0): never {
  throw new Refusal(400, "DraftRefused", null, { error_code, error_data: car_id ? { car_id } : {} });
}

/** A remark has its message as a text; whatever else holds remarks. */
const countRemarks = (review: object): number =>
  "message" in review ? 1 : Object.values(review).reduce((sum, inner) => sum + countRemarks(inner), 0);

/** The users' own ads. One that is published stands on the market beside the others. */
export function createAds(market: Car[], firstOwner: Account) {
  const ads: Ad[] = [];
  const random = createRandom(FIRST_ID);
  const checks = new Map<Account, number>();
  let nextId = FIRST_ID;

  function add(
    owner: Account,
    numbers: Partial<Pick<Ad, "vin" | "plate" | "bodyNumber" | "trim">>,
    car: SavedCar,
    now = new Date().toISOString(),
  ): Ad {
    const ad: Ad = {
      car_id: nextId,
      owner,
      uuid: random.uuid(),
      vin: "",
      plate: "",
      bodyNumber: "",
      trim: "",
      ...numbers,
      car,
      moderation_status: "pending",
      last_review_result: "",
      review_data: {},
      isSaved: false,
      hasDraft: true,
      is_published: false,
      created_at: now,
      updated_at: now,
    };
    nextId += 1;
    ads.push(ad);
    return ad;
  }

  function withdraw(ad: Ad) {
    ad.is_published = false;
    const offer = market.find(({ id }) => id === ad.car_id);
    if (offer) offer.is_published = false;
  }

  /** The review lets every complete ad pass. */
  function publish(ad: Ad) {
    const offer = makeOffer(ad);
    const place = market.findIndex((car) => car.id === ad.car_id);
    market.splice(place === -1 ? market.length : place, 1, offer);
    Object.assign(ad, {
      is_published: true,
      moderation_status: "done",
      last_review_result: "approved",
      review_data: {},
      hasDraft: false,
    });
  }

  const enter = (car: Car, plate: string, days: number, saved = saveWhole(car)) =>
    Object.assign(add(firstOwner, { vin: car.vin, plate, trim: car.complectation_name }, saved, daysAgo(days)), {
      isSaved: true,
    });
  const [published, rejected, unfinished, sold, checked, blocked] = createOwnCars();
  if (published && rejected && unfinished && sold && checked && blocked) {
    publish(enter(published, "В321ОР77", 13.4));
    const description = `${rejected.description} Звоните: +7 900 000-00-01.`;
    Object.assign(enter(rejected, "К456МН197", 9.6, { ...saveWhole(rejected), description }), {
      moderation_status: "done",
      last_review_result: "rejected",
      review_data: {
        price: { message: "Укажите полную цену, без скидок" },
        description: { message: "Уберите из описания номер телефона" },
      },
    });
    enter(unfinished, "О789РТ50", 4.2, saveFrom(unfinished));
    const withdrawn = enter(sold, "Е210КХ99", 3.1);
    publish(withdrawn);
    withdraw(withdrawn);
    Object.assign(enter(checked, "Т555УМ77", 1.6), { moderation_status: "in_progress" });
    Object.assign(enter(blocked, "Н040АВ71", 0.7), {
      moderation_status: "done",
      last_review_result: "blocked",
      review_data: {
        documents: { pts: { front: { message: "Автомобиль в залоге" } } },
        images: Object.fromEntries(
          blocked.images.slice(1, 2).map(({ uuid }) => [uuid, { message: "На фото другой автомобиль" }]),
        ),
      },
    });
  }

  return {
    of: (owner: Account) => ads.filter((ad) => ad.owner === owner && ad.isSaved).reverse(),

    find(owner: Account, carId: number | string): Ad {
      const ad = ads.find((each) => each.owner === owner && each.car_id === Number(carId));
      if (!ad) throw new Refusal(404, "AdNotFound");
      return ad;
    },

    create(owner: Account, { vin = "", bodyNumber = "", reg_number = "", not_prefill = false }: CarNumbers) {
      const sample = Number(SAMPLE.exec(reg_number)?.[1]);
      const isRight = vin ? VIN.test(vin) : reg_number ? PLATE.test(reg_number) : bodyNumber.length > 4;
      if (!isRight) refuseCheck(CHECK.wrongNumber);
      const isSame = (ad: Ad) => (vin !== "" && ad.vin === vin) || (reg_number !== "" && ad.plate === reg_number);
      const known = ads.find(isSame);
      if (sample > NOTHING_KNOWN && !not_prefill) {
        const own = () =>
          ads.find((ad) => ad.owner === owner && isSame(ad)) ??
          add(owner, { plate: reg_number }, saveFrom(identifyCar(reg_number, market)));
        refuseCheck(sample, sample === CHECK.ownDraft ? own().car_id : 0);
      }
      if (known) refuseCheck(known.owner === owner ? CHECK.ownDraft : CHECK.onMarket, known.car_id);
      const offered = market.find((car) => vin !== "" && car.vin === vin);
      if (offered) refuseCheck(CHECK.onMarket, offered.id);
      const count = (checks.get(owner) ?? 0) + 1;
      checks.set(owner, count);
      if (count > MAX_CHECKS && !not_prefill) refuseCheck(CHECK.tooMany);
      const isKnown = !not_prefill && !bodyNumber && sample !== NOTHING_KNOWN;
      const car = isKnown ? identifyCar(vin || reg_number, market) : undefined;
      const numbers = { vin, plate: reg_number, bodyNumber, trim: car?.complectation_name };
      return { ad: add(owner, numbers, car ? saveRegistered(car) : {}), isKnown };
    },

    save(ad: Ad, car: SavedCar) {
      // Remarks of the moderators name a photo by its id.
      ad.car = { ...car, images: car.images?.map((image) => ({ ...image, uuid: image.uuid ?? random.uuid() })) };
      ad.isSaved = true;
      ad.hasDraft = true;
      ad.updated_at = new Date().toISOString();
    },

    publish,
    withdraw,

    remove(ad: Ad) {
      withdraw(ad);
      ads.splice(ads.indexOf(ad), 1);
    },

    describeCar,
    present(ad: Ad) {
      const remarks = countRemarks(ad.review_data);
      return {
        car_id: ad.car_id,
        data: describeCar(ad),
        moderation_status: ad.moderation_status,
        last_review_result: ad.last_review_result,
        // As a number or as its text.
        last_review_comments_count: ad.car_id % 2 === 0 ? remarks : String(remarks),
        last_review: ad.last_review_result ? { data: ad.review_data } : null,
        is_published: ad.is_published,
        updated_at: ad.updated_at,
      };
    },
  };
}

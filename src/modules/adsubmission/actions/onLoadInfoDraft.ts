import { ClientTokenType, type Id, RestV2 } from "@/api";
import { log } from "@/library/log";
import type { Action } from "@/store/types";
import type { AdCar } from "../types";

interface DraftRequest {
  car_id: Id;
  /** Gets the car of the ad's last draft and the state of the ad; nothing when they can't be had. */
  callback(data?: AdCar["data"], info?: AdCar): void;
}

async function readAd(car_id: Id): Promise<[AdCar["data"], AdCar]> {
  const { car, last_draft = {} } = await RestV2.request("adGetCar", { car_id, tokens: [ClientTokenType.JWT] });
  const { created_at, review_data, reviewer, car_data } = last_draft;
  const { client_id, is_published, moderation_status, last_review_result, last_review_comments_count } = car;
  const info = {
    car_id: Number(car_id),
    client_id,
    created_at,
    review_data,
    is_published,
    ...(reviewer ? { reviewer } : {}),
    ...(moderation_status ? { moderation_status } : {}),
    ...(last_review_result ? { last_review_result } : {}),
    ...(last_review_comments_count ? { last_review_comments_count } : {}),
    ...(review_data ? { last_review: review_data } : {}),
  };
  return [car_data, info];
}

export const onLoadInfoDraft: Action<DraftRequest> =
  ({ car_id, callback }) =>
  async () => {
    log("@func", "adsubmission.onLoadInfoDraft", car_id);
    const [data, info] = await readAd(car_id).catch(() => [undefined, undefined] as const);
    callback(data, info);
  };

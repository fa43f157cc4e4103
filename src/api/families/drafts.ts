import { anything, fields, flag, list, listOrEmpty, number, type Of, or, record, text } from "@/library/Utils/shapes";
import { answering, type Endpoint, given, post } from "../endpoint";
import { AdCarData, type Id, OwnCar, OwnCarBody } from "../records";
import { Refusal, type RequestFailure } from "../result";

/** A refusal that carries a code says what state the ad is in: the caller gets it as an answer. */
const refusalAnswer = ({ data }: RequestFailure) => (data?.error_code ? data : undefined);

const Draft = record(
  { car_id: number },
  { created_at: text, reviewer: anything, review_data: fields, car_data: AdCarData, is_prefilled: flag },
);

interface CarNumbers {
  vin?: string;
  bodyNumber?: string;
  regNumber?: string;
  notPrefill?: boolean;
}

const NewDraft = record({ draft: Draft }, { draft_prefilled: flag });
const requestDraft = answering(
  NewDraft,
  post<CarNumbers>("/drafts/createDraft", {
    jwt: "always",
    body: ({ vin, bodyNumber, regNumber, notPrefill }) => ({
      vin: given(vin),
      bodyNumber: given(bodyNumber),
      reg_number: given(regNumber),
      not_prefill: given(notPrefill),
    }),
  }),
);

type DraftAnswer = Partial<Of<typeof NewDraft>> &
  Pick<NonNullable<RequestFailure["data"]>, "error_code" | "error_data">;

export const createDraft: Endpoint<CarNumbers, DraftAnswer> = async (params) => {
  const result = await requestDraft(params);
  const refusal = result.ok ? undefined : refusalAnswer(result);
  return refusal ? { ok: true, data: { error_code: refusal.error_code, error_data: refusal.error_data } } : result;
};

/** The car of an ad as the server takes it, by ids and codes. What is left out is empty from then on. */
export interface AdUpdate {
  brand_id?: number;
  model_id?: number;
  folder_id?: number;
  year?: number;
  body_code?: string;
  engine_type_code?: string;
  /** Cubic centimetres. */
  engine_capacity?: number;
  engine_power?: number;
  transmission_code?: string;
  transmission_drive_code?: string;
  wheel_code?: string;
  color_code?: string;
  mileage?: number;
  owners_count?: number;
  pts_type_code?: string;
  seat_count?: number;
  door_count?: number;
  condition_code?: string;
  price?: number;
  description?: string;
  option_ids?: number[];
  city_id?: number;
  documents?: object;
  images?: { filename?: string; urls: object; uuid?: string; order: number }[];
  /** For the moderator. */
  message?: string;
}

interface DraftChange {
  car_id: Id;
  data: AdUpdate;
  temp_save?: boolean;
  lastStep?: string;
}

const saveDraft = post<DraftChange>("/drafts/updateDraft", {
  jwt: "always",
  body: ({ car_id, data, temp_save, lastStep }) => ({
    car_id,
    data,
    temp_save: given(temp_save),
    last_step: lastStep ? `app:${lastStep}` : undefined,
  }),
});

/** Of the answer only an `error_code` is read: it means that the draft was not saved. */
export const updateDraft: Endpoint<DraftChange, Pick<DraftAnswer, "error_code">> = async (params) => {
  const result = await saveDraft(params);
  const { error_code } = Refusal(result.data) ?? {};
  return result.ok || error_code ? { ok: true, data: { error_code } } : result;
};

export const validateDraft = answering(
  record({}, { description: record({}, { fouls: list(text) }) }),
  post<{ data: object }>("/drafts/validateDraft", { jwt: "always", body: ({ data }) => ({ data }) }),
);

export const adGetCars = answering(
  record({ cars: listOrEmpty(OwnCar), total_count: or(number, 0) }),
  post<{ per_page: Id; page: Id }>("/drafts/getCars", {
    jwt: "always",
    body: ({ per_page, page }) => ({ per_page: Number(per_page), page: Number(page) }),
  }),
);

export const adUnpublish = post<{ car_id: Id; reason_code: string; message?: string }>("/drafts/unpublish", {
  jwt: "always",
  body: ({ car_id, reason_code, message = "" }) => ({ car_id, reason_code, message }),
});

export const adPublish = post<{ car_id: Id }>("/drafts/publish", {
  jwt: "always",
  body: ({ car_id }) => ({ car_id }),
});

/** What was never more than a draft has no `car`, and what wasn't changed since its review no `last_draft`. */
export const adGetCar = answering(
  record(
    {},
    {
      car: OwnCarBody,
      last_draft: record({}, { car_data: AdCarData, review_data: fields, created_at: text, reviewer: anything }),
    },
  ),
  post<{ car_id: Id }>("/drafts/getCar", { jwt: "always", body: ({ car_id }) => ({ car_id: Number(car_id) }) }),
);

export const adDeleteCar = post<{ car_id: Id }>("/drafts/deleteCar", {
  jwt: "always",
  body: ({ car_id }) => ({ car_id: Number(car_id) }),
});

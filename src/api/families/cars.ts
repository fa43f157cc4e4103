import { connect, createCarFeedbackAPI } from "../clients";
import { type Endpoint, given, JSON_UTF8, post } from "../endpoint";
import type { CarReport, Id } from "../records";

export const getFavoriteCars = post<object, { cars: { id: number }[] }>("/favorites/getFavoriteCars", {
  contentType: JSON_UTF8,
  jwt: "always",
  body: () => ({}),
});

export const addFavoriteCar = post<{ cars_ids?: Id[] }>("/favorites/addFavoriteCar", {
  jwt: "always",
  body: ({ cars_ids }) => ({ cars_ids: given(cars_ids) }),
});

export const removeFavoriteCar = post<{ car_id: Id }>("/favorites/removeFavoriteCar", {
  jwt: "always",
  body: ({ car_id }) => ({ car_id: Number(car_id) }),
});

export const getUserReports = post<object, { reports: CarReport[] }>("/autohistory/getUserReports", {
  contentType: JSON_UTF8,
  jwt: "always",
  body: () => ({}),
});

export const getUserReport = post<{ report_id: Id }, CarReport>("/autohistory/getUserReport", {
  contentType: JSON_UTF8,
  jwt: "always",
  body: ({ report_id }) => ({ report_id }),
});

export const getCarReport = post<{ uuid?: string }, CarReport>("/autohistory/getCarReport", {
  body: ({ uuid }) => ({ uuid: given(uuid) }),
});

const client = connect(createCarFeedbackAPI, "carfeedback");

interface ComplaintReason {
  id: number;
  name: string;
  isDescriptionAllowed?: boolean;
  isDescriptionRequired?: boolean;
}
interface Complaint {
  carUuid: string;
  reasons: { id: number; description: string }[];
}

export const getComplaintReasons: Endpoint<object, { reasons: ComplaintReason[] }> = client.getComplaintReasons;
export const createCarComplaint: Endpoint<{ data: Complaint }, unknown> = client.createCarComplaint;

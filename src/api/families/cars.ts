import { flag, list, listOrEmpty, number, type Of, record, text } from "@/library/Utils/shapes";
import { connect, createCarFeedbackAPI } from "../clients";
import { answering, type Endpoint, given, JSON_UTF8, post } from "../endpoint";
import { CarReport, CarReportBody, type Id } from "../records";

const signed = { contentType: JSON_UTF8, jwt: "always" } as const;

export const getFavoriteCars = answering(
  record({ cars: listOrEmpty(record({ id: number })) }),
  post("/favorites/getFavoriteCars", { ...signed, body: () => ({}) }),
);

export const addFavoriteCar = post<{ cars_ids?: Id[] }>("/favorites/addFavoriteCar", {
  jwt: "always",
  body: ({ cars_ids }) => ({ cars_ids: given(cars_ids) }),
});

export const removeFavoriteCar = post<{ car_id: Id }>("/favorites/removeFavoriteCar", {
  jwt: "always",
  body: ({ car_id }) => ({ car_id: Number(car_id) }),
});

export const getUserReports = answering(
  record({ reports: listOrEmpty(CarReport) }),
  post("/autohistory/getUserReports", { ...signed, body: () => ({}) }),
);

export const getUserReport = answering(
  CarReportBody,
  post<{ report_id: Id }>("/autohistory/getUserReport", { ...signed, body: ({ report_id }) => ({ report_id }) }),
);

export const getCarReport = answering(
  CarReport,
  post<{ uuid?: string }>("/autohistory/getCarReport", { body: ({ uuid }) => ({ uuid: given(uuid) }) }),
);

const client = connect(createCarFeedbackAPI, "carfeedback");

const ComplaintReasons = record({
  reasons: list(record({ id: number, name: text }, { isDescriptionAllowed: flag, isDescriptionRequired: flag })),
});
interface Complaint {
  carUuid: string;
  reasons: { id: number; description: string }[];
}

export const getComplaintReasons: Endpoint<object, Of<typeof ComplaintReasons>> = answering(
  ComplaintReasons,
  client.getComplaintReasons,
);
export const createCarComplaint: Endpoint<{ data: Complaint }, unknown> = client.createCarComplaint;

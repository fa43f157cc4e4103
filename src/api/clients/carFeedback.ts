import { defineClient } from "./frame";

export const createCarFeedbackAPI = defineClient("createCarComplaint", "getComplaintReasons");

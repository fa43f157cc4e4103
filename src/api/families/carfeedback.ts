import { apiOrigin } from "../apiOrigin";
import { createCarFeedbackAPI } from "../clients/carFeedback";
import type { Endpoint } from "../endpoint";
import { protoFetch } from "../protoFetch";

const client = createCarFeedbackAPI(() => `${apiOrigin()}/carfeedback`, protoFetch);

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

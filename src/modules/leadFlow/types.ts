export const LEAD_FLOW_CLOSE = "LeadFlow/LEAD_FLOW_CLOSE";

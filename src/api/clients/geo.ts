import { defineClient } from "./frame";

export const createGeoAPI = defineClient("getCurrentCity");

import { defineClient } from "./frame";

export const createCheckpointApi = defineClient("checkAccess", "multipleCheckAccess");

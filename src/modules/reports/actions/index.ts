import { later } from "../../later";

export const reportsActions = {
  onInit: later(),
};

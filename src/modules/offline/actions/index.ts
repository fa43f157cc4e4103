import { later } from "../../later";

export const offlineActions = {
  show: later(),
  close: later(),
};

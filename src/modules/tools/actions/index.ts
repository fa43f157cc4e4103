import { type Link, later } from "../../later";

export const toolsActions = {
  onInit: later(),
  getInfoDevice: later(),
  onInitTimeRequests: later(),
  onGetOldRootState: later(),
  initLocationsMock: later(),
  onInitDeeplink: later<Link>(),
};

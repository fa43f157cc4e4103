import { later } from "../../later";
import type { Link } from "../../sends";
import { onGetOldRootState } from "./onGetOldRootState";

export const toolsActions = {
  onInit: later(),
  getInfoDevice: later(),
  onInitTimeRequests: later(),
  onSetInfo: later<{ fcmToken?: string; hmsToken?: string; tokenPerma?: string; tokenKavo?: string }>(),
  onGetOldRootState,
  initLocationsMock: later(),
  onInitDeeplink: later<Link>(),
};
